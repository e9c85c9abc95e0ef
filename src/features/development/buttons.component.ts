/*
 * Supplies the values out of which the page builds its buttons. Crossed in full, the lists give 3
 * × 3 × 6 × 4 × 3 = 648 combinations, so a single further entry adds a great many.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IconsEnum } from '../../kit/basics/icon/icons.enum';
import { FormButtonComponent } from '../../kit/basics/button/form-button.component';

/** The button in every combination of its inputs. */
@Component({
  selector: 'app-buttons',
  imports: [FormButtonComponent],
  templateUrl: './buttons.component.html',
  styleUrl: './buttons.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'main' },
})
export class ButtonsComponent {
  /**
   * `as const` keeps the exact words as types; widened to string they would not fit an input that
   * accepts only certain words.
   */
  protected readonly types = ['button', 'submit', 'anchor'] as const;
  protected readonly sizes = ['small', 'normal', 'large'] as const;
  protected readonly colors = ['primary', 'secondary', 'success', 'danger', 'info', 'transparent'] as const;
  protected readonly shapes = ['square', 'rectangle', 'circle', 'icon'] as const;
  protected readonly outlines = [false, 'white', 'transparent'] as const;
  protected readonly icons = IconsEnum;
}
