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
export const forbidden = () => new ApiError(403, { message: 'This action is unauthorized.' });
export const unauthenticated = () => new ApiError(401, { message: 'Unauthenticated.' });

/** Types that answer with a list of faults instead of texts by field. */
const listed = ['clients', 'sales'];

/** 422: what the user typed cannot be saved. */
export function invalid(fields: Record<string, string>, type = ''): ApiError {
  const faults = Object.entries(fields);
  const errors = listed.includes(type)
    ? faults.map(([, detail]) => ({ title: 'Unprocessable Entity', detail }))
    : Object.fromEntries(faults.map(([field, text]) => [field, [text]]));
  return new ApiError(422, { errors });
}
