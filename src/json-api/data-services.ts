import type { JsonApiService } from './json-api-service';

const services = new Map<string, JsonApiService>();

/** From now on records of the service's type are made from its class. */
export function registerService(service: JsonApiService): void {
  services.set(service.type, service);
}

export function findService(type: string): JsonApiService | undefined {
  return services.get(type);
}

export function serviceOf(type: string): JsonApiService {
  const service = services.get(type);
  if (!service) throw new Error(`No data service for "${type}"`);
  return service;
}
