/*
 * Opens a set across the whole window and puts a small object, `filmPage`, on `window`, through
 * which a test can film it, look at the film, read the view and pretend that the page is hidden.
 * The loading is awaited at the top level, so `filmPage` appears only after the view has opened.
 * Callers have to wait for it.
 */
import { openSplatView } from '@/frontend/components/media/viewers-3d/splat-view'
import { createCameraPathControls } from '@/frontend/components/sets/camera-paths/camera-path-controls'
import type { CameraPath } from '@/frontend/lib/sets/stages/camera-path'

/** A set to be filmed, without anything around it, for tests. */
const box = document.createElement('div')
box.style.cssText = 'position: fixed; inset: 0'
document.body.append(box)
const view = await openSplatView(box, '/row.spz', { signal: new AbortController().signal, onLost: () => {} })
const controls = createCameraPathControls(view, { findProblem: () => undefined })

/**
 * The path starts where the camera stands after opening, but in portrait format. Its second
 * keyframe differs just in `x`, by 1, so the camera moves sideways for one second.
 */
const start = { ...controls.capture(), aspectRatio: '9:16' as const }
const [x, y, z] = start.position
const path: CameraPath = {
  id: 'path',
  name: 'Along the row',
  duration: 1,
  keyframes: [start, { ...start, position: [x + 1, y, z] }],
}

const film = async (
  signal = new AbortController().signal,
  onProgress: (share: number) => void = () => {},
) => {
  // Counts the calls to `onProgress`, which the caller's own callback still receives. A test can
  // abort through `signal` or act in the middle of the filming.
  let pictures = 0
  const video = await controls.render(path, {
    signal,
    onProgress(share) {
      pictures += 1
      onProgress(share)
    },
  })
  return { video, pictures }
}

async function lookAt(video: Blob) {
  const player = document.createElement('video')
  player.src = URL.createObjectURL(video)
  player.muted = true
  // Size and picture can be read once playing has begun, so this must be awaited before the lines
  // below. Browsers may refuse to play sound without a click, hence `muted`.
  await player.play()
  const { videoWidth: width, videoHeight: height } = player
  const surface = Object.assign(document.createElement('canvas'), { width, height }).getContext('2d')
  surface?.drawImage(player, 0, 0)
  const pixels = surface?.getImageData(0, 0, width, height).data
  return {
    width,
    height,
    seconds: player.duration,
    isLit: pixels?.some((value, at) => at % 4 < 3 && value > 100),
  }
}

/** From where people look, and how large they see it. */
const seen = () => {
  const { position, width, height } = view.readView()
  // None was chosen here: the view fits the window.
  const { fov } = view.readPoint()
  return { position, width, height, fov, isLed: !view.controls.enabled }
}

const hide = () => {
  // The property is set on this document itself and covers the browser's own. Setting it fires no
  // event, so the event is sent by hand.
  Object.defineProperty(document, 'hidden', { value: true, configurable: true })
  document.dispatchEvent(new Event('visibilitychange'))
}

const filmPage = { film, lookAt, seen, hide }
/**
 * Just the type is exported, so a test can describe `window.filmPage` without running this page.
 */
export type FilmPage = typeof filmPage
Object.assign(window, { filmPage })
