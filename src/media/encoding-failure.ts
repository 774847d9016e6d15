import { text } from '@/frontend/lib/language/text'

/** The sentence for a person when making a video has failed. */
export function encodingFailure(
  error: unknown,
  signal: AbortSignal,
  sentences: { missing: string; other: string },
): Error {
  const code = (error as NodeJS.ErrnoException).code
  if (signal.aborted) return new Error(text('Encoding canceled.'), { cause: error })
  if (code === 'EEXIST')
    return new Error(text('That output already exists. Choose a new filename.'), { cause: error })
  return new Error(code === 'ENOENT' ? sentences.missing : sentences.other, { cause: error })
}
