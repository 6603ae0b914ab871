import { reasonOf } from '../../app/hub';

/** Why a book's file record was refused. The file service passes on its own answer as the error's text. */
export function refusalOf(failure: unknown): string | undefined {
  const error = reasonOf(failure);
  if (!error) return undefined;
  try {
    return JSON.parse(error).message || undefined;
  } catch {
    return error;
  }
}
