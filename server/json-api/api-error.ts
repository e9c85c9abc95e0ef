/** An answer other than success, as its status and JSON body. */
export class ApiError extends Error {
  constructor(
    readonly status: number,
    readonly body: unknown,
  ) {
    super(`${status} ${JSON.stringify(body)}`);
  }
}

export const notFound = () => new ApiError(404, { message: 'Not found.' });
export const unauthenticated = () => new ApiError(401, { message: 'Unauthenticated.' });

/** 422 with one entry a field: what the user typed cannot be saved. */
export function invalid(fields: Record<string, string>): ApiError {
  return new ApiError(422, {
    errors: Object.entries(fields).map(([field, detail]) => ({
      status: '422',
      title: 'Unprocessable Entity',
      detail,
      source: { pointer: `/data/attributes/${field}` },
    })),
  });
}
