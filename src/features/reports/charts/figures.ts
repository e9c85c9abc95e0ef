/*
 * Holds the figures that reports share and vary by spreading: a later key wins, so { ...amount,
 * ...amountColumn } keeps the field and titles but draws columns.
 */
import type { Figure } from './chart-report';

export const count: Figure = { field: 'count', title: 'Count', sumTitle: 'Count', type: 'column' };
export const amount: Figure = { field: 'amount', title: 'Amount', sumTitle: 'Total amount', type: 'line' };

export const appointmentCount: Figure = { ...count, sumTitle: 'Total appointments count' };
export const appointmentAmount: Figure = { ...amount, sumTitle: 'Total appointments amount' };

/** Between people no line leads from one to the next. */
export const amountColumn = { type: 'column' } as const;
