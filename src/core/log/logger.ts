/* eslint-disable no-console -- the one place that writes to the console */
type Write = (...data: unknown[]) => void;

/** A named log. In production only errors reach the console. */
export class Logger {
  private static production = false;

  constructor(private readonly name: string) {}

  static enableProductionMode(): void {
    Logger.production = true;
  }

  debug(...data: unknown[]): void {
    this.write(console.debug, data);
  }

  info(...data: unknown[]): void {
    this.write(console.info, data);
  }

  warn(...data: unknown[]): void {
    this.write(console.warn, data);
  }

  error(...data: unknown[]): void {
    console.error(`[${this.name}]`, ...data);
  }

  private write(write: Write, data: unknown[]): void {
    if (!Logger.production) write(`[${this.name}]`, ...data);
  }
}
