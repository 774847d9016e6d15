import { text } from '@/frontend/lib/language/text'
import { hostFailure } from '@/frontend/lib/session/host-failure'

/** What the login screen says about a rejected sign-in. */
export const failureText = (reason: unknown): string => hostFailure(reason) ?? text('Couldn’t sign in.')
