export type StatusTone = 'neutral' | 'ready' | 'busy' | 'attention' | 'ravo' | 'error'

export const statusDotToneClasses: Record<StatusTone, string> = {
  neutral: 'bg-ink-2/50',
  ready: 'bg-ink',
  busy: 'bg-ink motion-safe:animate-pulse',
  attention: 'bg-attention',
  ravo: 'bg-ravo',
  error: 'bg-fault',
}

export const statusTextToneClasses: Record<StatusTone, string> = {
  neutral: 'text-ink-2',
  ready: 'text-ink-2',
  busy: 'text-ink-2',
  attention: 'text-attention',
  ravo: 'text-ravo',
  error: 'text-fault',
}

export const deleteIconButtonToneClasses = 'text-ink-2 transition-colors hover:bg-fault/10 hover:text-fault'

/** For buttons over pictures: they keep the colours of the dark theme, whatever the page's theme is. */
export const deleteIconOnDarkToneClasses =
  'dark text-white transition-colors hover:bg-fault/25 hover:text-fault'
