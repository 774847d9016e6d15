/*
 * Turns the error code of a failed connection into a notice that a person can act on. Known codes
 * have their own title and advice, some with a link, and any other code gets a general notice that
 * names the platform. It also lists the names under which the outcome stands in the address.
 */
import { outsidePages } from '@/frontend/components/account/public-pages/public-links'

/** Why an account wasn't connected, and what to do about it. */
export interface ConnectionNotice {
  title: string
  detail: string
  link?: { href: string; label: string }
}

/** In the address of somebody who comes back from connecting an account. */
export const connectionOutcomeNames = ['social_error', 'error', 'social_connected', 'platform'] as const

/**
 * Keyed by error code. The Partial type makes a lookup possibly undefined, so the compiler insists
 * on a fallback for codes that have no entry.
 */
const connectionErrorNotices: Partial<Record<string, ConnectionNotice>> = {
  youtube_cancelled: {
    title: 'YouTube connection cancelled',
    detail: 'Your connections are unchanged. You can try again whenever you are ready.',
  },
  youtube_permissions: {
    title: 'Both YouTube permissions are needed',
    detail:
      'Connect again and allow channel viewing and video uploads so we can verify your destination before sharing.',
  },
  youtube_no_channel: {
    title: 'Choose an existing YouTube channel',
    detail: 'Try another account or create a channel on YouTube, then connect again.',
    link: { href: outsidePages.youtubeChannel, label: 'Create a channel on YouTube' },
  },
  youtube_api_disabled: {
    title: 'YouTube isn’t enabled for this studio’s Google project',
    detail:
      'Google accepted the sign-in, but the YouTube Data API isn’t switched on for the project behind it, so your channel can’t be read. Enable it, wait about 30 seconds, then connect again.',
    link: { href: outsidePages.youtubeApi, label: 'Enable the YouTube Data API' },
  },
  token_exchange: {
    title: 'Couldn’t finish signing in with Google',
    detail: 'Google didn’t complete the handover. Connect again.',
  },
  auth_failed: {
    title: 'Couldn’t start the sign-in',
    detail: 'The connection didn’t begin. Connect again in a moment.',
  },
  server_error: {
    title: 'Something went wrong connecting',
    detail: 'Nothing was connected. Try again in a moment.',
  },
  account_create_failed: {
    title: 'Couldn’t save your YouTube connection',
    detail: 'The sign-in worked, but saving the connection failed. Try again in a moment.',
  },
}

/**
 * The platform matters only for the general notice. With an unknown code and null or an empty
 * platform, the detail reads “We couldn’t finish connecting your account. Connect again.”
 */
export function describeConnectionError(code: string, platform: string | null): ConnectionNotice {
  // A plain lookup would also find what objects inherit: the code “constructor” would give a
  // function instead of a notice. The own-property check makes it false, and the general notice
  // follows.
  const known = Object.hasOwn(connectionErrorNotices, code) && connectionErrorNotices[code]
  return (
    known || {
      title: 'Connection failed',
      detail: `We couldn’t finish connecting ${platform || 'your account'}. Connect again.`,
    }
  )
}
