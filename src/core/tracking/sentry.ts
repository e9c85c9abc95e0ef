// Only what the application calls: the whole package weighs more than twice as much.
export { browserTracingIntegration, captureException, init, setContext, setUser, TraceService } from '@sentry/angular';
