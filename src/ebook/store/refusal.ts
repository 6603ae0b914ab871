import { reasonOf } from '../../app/hub';

/** The reason why the server refused a book's file. The error text is the file service's JSON response. */
export function refusalOf(failure: unknown): string | undefined {
  const error = reasonOf(failure);
  if (!error) return undefined;
  try {
    return JSON.parse(error).message || undefined;
  } catch {
    return error;
  }
}
