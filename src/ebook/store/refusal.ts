import { ApiError } from '../../app/hub';

/** Why a book's file record was refused. The file service passes on its own answer as the error's text. */
export function refusalOf(failure: unknown): string | undefined {
  const body = failure instanceof ApiError ? failure.response?.body : undefined;
  const error = (body as { error?: string } | null | undefined)?.error;
  if (!error) return undefined;
  try {
    return JSON.parse(error).message || undefined;
  } catch {
    return error;
  }
}
