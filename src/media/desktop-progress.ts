/** What the page is told while a video is made. */
export interface DesktopProgress {
  operation: 'cut' | 'proxy' | 'export'
  /** A whole number from 0 to 100. */
  progress: number
}

/** Sends a fraction as a whole percentage, and only when that has changed. */
export function progressReporter(
  operation: DesktopProgress['operation'],
  send: (progress: DesktopProgress) => void,
): (fraction: number) => void {
  let last: number | undefined
  return (fraction) => {
    const progress = Math.round(fraction * 100)
    if (progress !== last) send({ operation, progress })
    last = progress
  }
}
