/** The page that each phone table has reached, by the table's id. `MobileTableService` works on it. */
export const tablePages = new Map<string, number>();
