/** What the service has made of a file so that editing it is quick. */
export interface PreviewMediaResult {
  status: 'pending' | 'ready' | 'failed'
  /** A lighter form of a video. */
  proxyUrl?: string
  /** In seconds. */
  duration?: number
  hasAudio?: boolean
  /** Addresses of small pictures along a video. */
  keyframes?: string[]
  /** Levels from 0 to 1 over the whole length. */
  waveform?: number[]
}
