import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The word in the company's own colours. */
@Component({
  selector: 'app-google-word',
  template: `<i class="blue">G</i><i class="red">o</i><i class="yellow">o</i><i class="blue">g</i><i class="green">l</i
    ><i class="red">e</i>`,
  styles: `
    i {
      font-style: normal;
    }

    .blue {
      color: #4285f4;
    }

    .red {
      color: #ea4335;
    }

    .yellow {
      color: #fbbc05;
    }

    .green {
      color: #34a853;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GoogleWordComponent {}
