import { ChangeDetectionStrategy, Component } from '@angular/core';
import { AnimationComponent } from '../../../kit/basics/animation/animation.component';

/** A hand that shows how to get to the next slide, once more for those who looked elsewhere. Low windows have no room. */
@Component({
  selector: 'app-swipe-hint',
  imports: [AnimationComponent],
  template: '<vn-animation path="/assets/lottie/swipe-left.json" [stillFrame]="20" [repeats]="3" />',
  styleUrl: './swipe-hint.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SwipeHintComponent {}
