/*
 * Gives the public texts one look for three kinds of link: pages of the app, outside pages and the
 * support address. Hosts and the mail address come from the settings, while the paths are added
 * here.
 */
import type { ReactNode } from 'react'
import { Link } from '@/frontend/lib/navigation/navigation'
import { browserHosts, supportMail } from '@/settings/addresses'

/** Outside pages that texts refer to. The host opens them in the system browser. */
export const outsidePages = {
  googleAccount: `https://${browserHosts.accountManagement}/connections`,
  googlePrivacy: `https://${browserHosts.accountPolicies}/privacy`,
  privacy: `https://${browserHosts.website}/privacy`,
  terms: `https://${browserHosts.website}/terms`,
  youtubeApi: `https://${browserHosts.accountDeveloperConsole}/apis/api/youtube.googleapis.com/overview`,
  youtubeChannel: `https://${browserHosts.youtube}/create_channel`,
  youtubeTerms: `https://${browserHosts.youtube}/t/terms`,
}

const linkClasses =
  'font-medium text-ink underline decoration-ink/30 underline-offset-3 transition-colors hover:decoration-ink'

export function StudioLink({ href, children }: { href: string; children: ReactNode }) {
  return (
    <Link href={href} className={linkClasses}>
      {children}
    </Link>
  )
}

/**
 * Opens a new browsing context; `noopener` denies that page a handle on this window, and
 * `noreferrer` withholds the referring address.
 */
export function OutsideLink({ href, children }: { href: string; children: ReactNode }) {
  return (
    <a href={href} target="_blank" rel="noopener noreferrer" className={linkClasses}>
      {children}
    </a>
  )
}

/** The host hands a mail link on only when it carries nothing but a subject. */
export function SupportMail({ subject }: { subject?: string }) {
  // "Privacy request" becomes "?subject=Privacy%20request". Encoding matters because a raw & would
  // begin another mail field. A missing or empty subject adds no query.
  const query = subject ? `?subject=${encodeURIComponent(subject)}` : ''
  return (
    <a href={`mailto:${supportMail}${query}`} className={linkClasses}>
      {supportMail}
    </a>
  )
}
