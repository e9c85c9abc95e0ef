import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/** How many things wait, in red: "3", "9+", nothing for none. */
@Component({
  selector: 'vn-count',
  template: '{{ text() }}',
  styleUrl: './count.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[hidden]': '!text()' },
})
export class CountComponent {
  readonly value = input<number | string | null>();
  readonly text = computed(() => shortCount(this.value()));
}

/** For the name of a button that shows nothing but an icon and its count. */
export function shortCount(value: number | string | null | undefined): string {
  const count = Number(value);
  return count > 9 ? '9+' : count > 0 ? String(count) : '';
}
