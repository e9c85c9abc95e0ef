/*
 * Hands the template the fixed navigation of the reports and sets the title of the top bar once on
 * init; it requests no data itself.
 */
import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { IconsEnum } from '../../../kit/basics/icon/icons.enum';
import { TopMenuService } from '../../../kit/page/top-menu.service';
import { ReportsNavigation } from '../shared/reports-navigation';

/** All reports by subject. */
@Component({
  selector: 'app-reports-list',
  standalone: false,
  templateUrl: './reports-list.component.html',
  styleUrl: './reports-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportsListComponent implements OnInit {
  /**
   * A constant from the shared navigation, exposed as a field because templates can't reach
   * imports.
   */
  protected readonly subjects = ReportsNavigation;
  protected readonly icons = IconsEnum;
  private readonly topMenu = inject(TopMenuService);

  ngOnInit(): void {
    this.topMenu.setTitle('Reports');
  }
}
