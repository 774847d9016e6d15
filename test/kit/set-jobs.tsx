import { useState } from 'react'
import { OlderSetsPanel } from '@/frontend/components/set-workspace/older-sets-panel'
import { ViewEditPanel } from '@/frontend/components/set-workspace/view-edit-panel'
import { cameraLookingAt } from '@/frontend/lib/sets/atlas-camera'
import { Section } from './section'

const door = new URL('../../cloud/sample-universe/media/lost-room-door.webp', import.meta.url).href
const shelf = new URL('../../cloud/sample-universe/media/lost-room-window.webp', import.meta.url).href

const views = [door, shelf].map((url, x) => ({
  url,
  media_id: `view-${x}`,
  camera: cameraLookingAt([x, 1.6, 4], [0, 1, 0], 55),
  has_linear_depth: true,
}))

const older = [1, 2, 3].map((id) => ({
  entity_type: 'place',
  entry_id: `${id}`,
  complete: id === 1,
  files: id < 3 ? [`worlds/${id}/set.spz`, `worlds/${id}/panorama.png`] : undefined,
}))
const send = window.fetch
window.fetch = async (address, options) => {
  const { pathname } = new URL(address instanceof Request ? address.url : address, location.href)
  if (!pathname.endsWith('/stage/legacy-worlds')) return send(address, options)
  if (options?.method !== 'POST') return Response.json({ entries: older })
  await new Promise((resolve) => setTimeout(resolve, 1500))
  const { entry_id: id } = JSON.parse(options.body as string) as (typeof older)[0]
  const set = older.find((other) => other.entry_id === id)
  if (set) set.complete = true
  return Response.json({ complete: true })
}

/** The way from pictures to a set, with a service of its own. */
export function SetJobs() {
  const [told, setTold] = useState<string>()
  return (
    <>
      <Section title="Older sets">
        <div className="w-full">
          <OlderSetsPanel />
        </div>
      </Section>
      <Section title="Editing views">
        <ViewEditPanel views={views} onGenerate={(edit) => setTold(JSON.stringify(edit))} />
        <output>{told}</output>
      </Section>
    </>
  )
}
