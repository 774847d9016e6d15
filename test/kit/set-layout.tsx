/*
 * Shows the layout editor on top of a small versioned store that is kept in memory. The editor
 * reads and saves through a replaced window.fetch, and a save counts only if it carries the
 * version the store holds. A button writes to the store directly, behind the editor's back, so
 * that the editor's next save meets a conflict. The output below tells whether there are unsaved
 * changes, or what was last handed over for generating.
 */
import { useState } from 'react'
import { lostRoomLayout } from '@/cloud/sample-universe/lost-room'
import { ChiselSceneEditor } from '@/frontend/components/sets/layout/chisel-scene-editor'
import { cameraLookingAt } from '@/frontend/lib/sets/building/atlas-camera'
import { Section } from './section'

const picture = new URL('../../cloud/sample-universe/media/tove-close.webp', import.meta.url).href
const glbUrl = new URL('../../cloud/sample-universe/media/tove-in-her-coat.glb', import.meta.url).href

const scope = { universe_id: 'kit', entity_type: 'place', entity_id: 'kit' } as const
const cameras = [cameraLookingAt([3, 2, 6], [0, 1, 0], 55), cameraLookingAt([-3, 2, 6], [0, 1, 0], 55)]
const references = [{ id: 'tove', name: '1 · Tove', url: picture }]
/**
 * Field names are in snake case because this list is sent out as the JSON of a reply.
 */
const models = [{ entity_type: 'character', entity_id: 'tove', entity_name: 'Tove', glb_url: glbUrl }]

/** Keeps one layout for as long as the page is open, and lets somebody else save another one. */
const service = { id: '', version: 0, document: undefined as unknown }
/**
 * Changes the one service object in place, so the next request sees the new version. Each save
 * raises it by one and draws a new id.
 */
const store = (document: unknown) =>
  Object.assign(service, { id: crypto.randomUUID(), version: service.version + 1, document })
const send = window.fetch
window.fetch = async (address, options) => {
  const { pathname } = new URL(address instanceof Request ? address.url : address, location.href)
  if (pathname === '/api/universes/kit/playground/glb-catalog') return Response.json(models)
  if (!pathname.endsWith('/stage/atlas/scene')) return send(address, options)
  // Anything but a PUT with a text body falls through and reads the store. Before the first save
  // the reply has version 0 and no document, as JSON leaves out undefined.
  if (options?.method === 'PUT' && typeof options.body === 'string') {
    const sent = JSON.parse(options.body) as typeof service
    // Has to be checked before storing. If the editor holds version 1 and the button has made it
    // 2, the PUT with 1 gets a 409 and the stored layout stays.
    if (sent.version !== service.version) return Response.json({ message: 'Changed.' }, { status: 409 })
    store(sent.document)
  }
  return Response.json(service)
}

/** The editor with a service of its own. */
export function SetLayout() {
  // Once set, it hides the saved or unsaved state for good. Rendered views are told as a count
  // only.
  const [told, setTold] = useState<string>()
  const [isDirty, setDirty] = useState(false)
  return (
    <Section title="Set layout">
      <div className="h-170 w-full overflow-hidden rounded-surface">
        <ChiselSceneEditor
          scope={scope}
          cameras={cameras}
          referenceImages={references}
          onDirtyChange={setDirty}
          onGenerate={({ rendered_views: views, ...request }) =>
            setTold(JSON.stringify({ ...request, rendered_views: views.length }))
          }
        />
      </div>
      <button type="button" onClick={() => store(lostRoomLayout)}>
        Save as somebody else
      </button>
      <output>{told ?? (isDirty ? 'unsaved' : 'saved')}</output>
    </Section>
  )
}
