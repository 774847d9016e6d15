import { text } from '@/frontend/lib/language/text'

const shellPrefix = /^Error invoking remote method '[^']*': Error: /

/** What the login screen says about a rejected sign-in: the host's own sentence, without what the shell put before it. */
export function failureText(reason: unknown): string {
  return reason instanceof Error ? reason.message.replace(shellPrefix, '') : text('Couldn’t sign in.')
}
