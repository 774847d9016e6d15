import { useEffect, useMemo, useState } from 'react'
import { CameraPathEditor } from '@/frontend/components/camera-paths/camera-path-editor'
import {
  createCameraPathControls,
  playCameraPath,
} from '@/frontend/components/camera-paths/camera-path-controls'
import { RenderedCameraVideosPanel } from '@/frontend/components/camera-paths/rendered-camera-videos-panel'
import { useCameraVideoRender } from '@/frontend/components/camera-paths/use-camera-video-render'
import type { SplatView } from '@/frontend/components/viewers-3d/splat-view'
import { SplatViewer } from '@/frontend/components/viewers-3d/splat-viewer'
import { type CameraPath, withoutPath, withSavedPath } from '@/frontend/lib/stages/camera-path'
import { Section } from './section'

const set = new URL('../../cloud/sample-universe/media/lantern-row.spz', import.meta.url).href

/** Keeps the films for as long as the page is open. */
const films: unknown[] = []
const send = window.fetch
window.fetch = async (address, options) => {
  const { pathname } = new URL(address instanceof Request ? address.url : address, location.href)
  if (pathname.endsWith('/universes/kit/movies')) {
    return Response.json([{ id: 'row', name: 'The last lamp' }])
  }
  if (!pathname.endsWith('/camera-renders')) return send(address, options)
  if (!(options?.body instanceof FormData)) return Response.json(films)
  const { file, camera_path: path } = Object.fromEntries(options.body)
  if (!(file instanceof File) || typeof path !== 'string') return Response.json({}, { status: 422 })
  const film = { id: crypto.randomUUID(), url: URL.createObjectURL(file), width: 1280, height: 720, fps: 30 }
  films.unshift({ ...film, created_at: new Date().toISOString(), path: JSON.parse(path) as unknown })
  return Response.json(films[0])
}

/** A set and the paths of its camera, without a stage. */
export function CameraPaths() {
  const [view, setView] = useState<SplatView | null>(null)
  const [paths, setPaths] = useState<readonly CameraPath[]>([])
  const [preview, setPreview] = useState<CameraPath>()
  const [isDirty, setDirty] = useState(false)
  const controls = useMemo(
    () => (view ? createCameraPathControls(view, { findProblem: () => undefined }) : undefined),
    [view],
  )
  useEffect(
    () => (view && preview ? playCameraPath(view, preview, () => setPreview(undefined)) : undefined),
    [view, preview],
  )
  const render = useCameraVideoRender({ mediaId: 'kit', placeId: 'kit', controls })
  return (
    <Section title="Camera paths">
      <div className="flex h-170 w-full overflow-hidden rounded-surface bg-surface-1">
        <div className="relative min-w-0 flex-1 bg-black">
          <SplatViewer url={set} variant="preview" hideNavigationChrome onViewerReady={setView} />
        </div>
        <div className="flex w-80 flex-col">
          <CameraPathEditor
            paths={paths}
            controls={controls}
            sourceURL={set}
            onSave={(path) => setPaths(withSavedPath(paths, path))}
            onDelete={(id) => setPaths(withoutPath(paths, id))}
            previewing={preview !== undefined}
            onPreview={setPreview}
            onStop={() => setPreview(undefined)}
            onDirtyChange={setDirty}
            onDialogChange={() => {}}
            onRender={(path) => void render.render(path)}
            rendering={render.phase !== 'idle'}
            renderPanel={<RenderedCameraVideosPanel render={render} universeId="kit" />}
          />
        </div>
      </div>
      <output>{isDirty ? 'unsaved' : 'saved'}</output>
    </Section>
  )
}
