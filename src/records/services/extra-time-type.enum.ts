/** Time before or after a service: blocked for everybody, or free for other clients while something takes effect. */
export enum ExtraTimeTypeEnum {
  blockedTimeAfter = 'blocked_time_after',
  blockedTimeBefore = 'blocked_time_before',
  processingTimeBefore = 'processing_time_before',
  processingTimeAfter = 'processing_time_after',
}
