/** Points a video at its first frame, which a browser then shows without a poster. */
export function withFirstFrameFragment(address: string, fragment = 't=0.001'): string {
  const [file] = address.trim().split('#')
  return file ? `${file}#${fragment}` : ''
}

/** A moment that surely has a picture, also in very short clips. */
export function firstFrameTime(duration: number): number {
  const isKnown = Number.isFinite(duration) && duration > 0
  return isKnown ? Math.min(0.05, Math.max(0.001, duration * 0.01)) : 0.001
}

/**
 * Makes a silent video that has loaded no more than its beginning show a frame in place of black: some browsers
 * draw none before it has played.
 */
export function paintVideoFirstFrame(video: HTMLVideoElement | null | undefined): void {
  if (!video || video.dataset.framePainted === '1') return
  const seek = () => {
    video.currentTime = firstFrameTime(video.duration)
    video.dataset.framePainted = '1'
  }
  const pauseAndSeek = () => {
    video.pause()
    seek()
  }
  // A browser that refuses to play still seeks.
  video.play().then(pauseAndSeek, seek)
}
