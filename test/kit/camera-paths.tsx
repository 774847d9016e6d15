import { useState } from 'react'
import { SplatStageWorkspace } from '@/frontend/components/sets/splat-stage/splat-stage-workspace'
import type { SetBuildScope } from '@/frontend/lib/sets/building/set-job'
import { newPlacement } from '@/frontend/lib/sets/stages/stage-placement'
import { Section } from './section'

const set = new URL('../../cloud/sample-universe/media/lantern-row.spz', import.meta.url).href

const glbUrl = new URL('../../cloud/sample-universe/media/tove-in-her-coat.glb', import.meta.url).href
const tove = {
  entityType: 'character',
  entityId: 'tove',
  entityName: 'Tove',
  entryId: 'coat',
  glbUrl,
} as const

/** Keeps a set and its films for as long as the page is open. */
const metadata: Record<string, unknown> = {
  splat_staging: { placements: [newPlacement(tove, [0, 0, 1])] },
}
const films: unknown[] = []
/**
 * Kept before the replacement, which would otherwise call itself without end.
 */
const send = window.fetch
window.fetch = async (address, options) => {
  // `fetch` takes a `Request`, a URL or a text. A relative address such as `/api/media/kit` is
  // completed with the page's own before its path is compared.
  const { pathname } = new URL(address instanceof Request ? address.url : address, location.href)
  if (pathname === '/api/media/kit') {
    // A text body is merged at the top level: a new `splat_staging` replaces the old one whole,
    // and other keys stay. A request without such a body simply reads the record.
    if (typeof options?.body === 'string') Object.assign(metadata, JSON.parse(options.body))
    return Response.json({ id: 'kit', metadata })
  }
  if (pathname !== '/api/media/kit/camera-renders') return send(address, options)
  // A form brings a new film; anything else asks for the list.
  if (!(options?.body instanceof FormData)) return Response.json(films)
  const { file, camera_path: path } = Object.fromEntries(options.body)
  if (!(file instanceof File) || typeof path !== 'string') return Response.json({}, { status: 422 })
  // The size and rate are fixed and not measured from the file. The object URL keeps the film
  // playable while the page is open.
  const film = { id: crypto.randomUUID(), url: URL.createObjectURL(file), width: 1280, height: 720, fps: 30 }
  // New films go to the front, so the list runs from newest to oldest and `films[0]` is the one
  // just added.
  films.unshift({ ...film, created_at: new Date().toISOString(), path: JSON.parse(path) as unknown })
  return Response.json(films[0])
}

const scope: SetBuildScope = { universe_id: 'kit', entity_type: 'place', entity_id: 'kit' }

/** A set that keeps what is done there, with the paths of its camera. */
export function CameraPaths() {
  const [showsPaths, setShowsPaths] = useState(true)
  // Also serves as the workspace's `key`, so switching it mounts the workspace anew. With a record
  // it reads back what was saved; without one it gets no `mediaId`.
  const [hasRecord, setHasRecord] = useState(true)
  // Set by the workspace through `onPathDirtyChange` and written out below as "unsaved" or
  // "saved".
  const [isAtRisk, setAtRisk] = useState(false)
  return (
    <Section title="Camera paths">
      <div className="h-170 w-full overflow-hidden rounded-surface">
        <SplatStageWorkspace
          key={String(hasRecord)}
          url={set}
          universeId="kit"
          scope={scope}
          mediaId={hasRecord ? 'kit' : undefined}
          videoMode={showsPaths}
          onPathDirtyChange={setAtRisk}
        />
      </div>
      <button type="button" onClick={() => setShowsPaths(!showsPaths)}>
        Show the paths or not
      </button>
      <button type="button" onClick={() => setHasRecord(!hasRecord)}>
        Open with a record or without
      </button>
      <output>{isAtRisk ? 'unsaved' : 'saved'}</output>
    </Section>
  )
}
