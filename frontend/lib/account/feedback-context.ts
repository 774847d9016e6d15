import type { FeedbackSubmission } from './feedback'

/** Where a person was and with what, so that nobody has to ask them. */
export function collectFeedbackContext(
  pathname: string | null,
): Omit<FeedbackSubmission, 'type' | 'title' | 'message'> {
  const { location } = window
  return {
    page_url: location.href,
    page_title: document.title,
    browser: detectBrowserName(navigator.userAgent),
    user_agent: navigator.userAgent,
    locale: navigator.language,
    timezone: Intl.DateTimeFormat().resolvedOptions().timeZone,
    viewport_width: window.innerWidth,
    viewport_height: window.innerHeight,
    context: {
      pathname: pathname || location.pathname,
      search: location.search,
      referrer: document.referrer,
    },
  }
}

/** The first that fits: most browsers also name those that they are made like. */
const browsers = [
  ['Edg/', 'Microsoft Edge'],
  ['Chrome/', 'Chrome'],
  ['Safari/', 'Safari'],
  ['Firefox/', 'Firefox'],
] as const

export function detectBrowserName(userAgent: string): string {
  const browser = browsers.find(([mark]) => userAgent.includes(mark))
  return browser?.[1] ?? (userAgent && 'Unknown browser')
}
