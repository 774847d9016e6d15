/*
 * Shows the whole splat playground with a small catalogue of models and prints what its callbacks
 * report. The one request answered here is the one for a suggested layout, and other requests pass
 * through the replaced window.fetch to the earlier one. Reports are merged into a single record,
 * so the output keeps the latest word on each subject.
 */
import { useState } from 'react'
import { SplatPlayground } from '@/frontend/components/sets/splat-stage/splat-playground'
import type { GlbCatalogEntry } from '@/frontend/lib/sets/stages/glb-catalog'
import { Section } from './section'

const set = new URL('../../cloud/sample-universe/media/lantern-row.spz', import.meta.url).href
const glbUrl = new URL('../../cloud/sample-universe/media/tove-in-her-coat.glb', import.meta.url).href
const thumbnailUrl = new URL('../../cloud/sample-universe/media/tove-close.webp', import.meta.url).href

/**
 * Shared by both outfits, which only entryId tells apart.
 */
const tove = { entityType: 'character', entityId: 'tove', entityName: 'Tove', glbUrl } as const
/**
 * The dress and the lantern have no thumbnail, and all three entries use the same model file.
 */
const catalog: GlbCatalogEntry[] = [
  { ...tove, entryId: 'coat', thumbnailUrl },
  { ...tove, entryId: 'dress' },
  { entityType: 'item', entityId: 'lantern', entityName: 'Brass lantern', entryId: 'lantern', glbUrl },
]

/** Has every model stand in the lower middle of the picture. */
const send = window.fetch
window.fetch = async (address, options) => {
  const { pathname } = new URL(address instanceof Request ? address.url : address, location.href)
  // A layout request without a text body is passed on as well, since there would be nothing to
  // parse.
  if (!pathname.endsWith('/stage/infer-layout') || typeof options?.body !== 'string') {
    return send(address, options)
  }
  const { assetsToPlace, viewport } = JSON.parse(options.body) as {
    assetsToPlace: { entityId: string }[]
    viewport: { width: number; height: number }
  }
  // Models stand side by side, a fifth of the width apart. In a viewport of 1000 by 500 the first
  // gets x 400 and y 400, the second x 600 and the same y.
  const placements = assetsToPlace.map(({ entityId }, index) => ({
    entityId,
    footPixel: { x: viewport.width * (0.4 + index * 0.2), y: viewport.height * 0.8 },
  }))
  return Response.json({ suggestion: { placements } })
}

/** The stage with its panels, and what it tells whoever keeps it. */
export function WholeStage() {
  const [told, setTold] = useState<Record<string, unknown>>({})
  // Merges into the latest state instead of that of the render, so two callbacks fired in a row
  // both leave their mark. Lists are reported by length to keep the output short.
  const tell = (change: Record<string, unknown>) => setTold((before) => ({ ...before, ...change }))
  return (
    <Section title="Set stage">
      <div className="h-170 w-full overflow-hidden rounded-surface">
        <SplatPlayground
          url={set}
          catalogOverride={catalog}
          initialCamera={{ position: [0, 2.2, 7], target: [0, 0.8, 1], mode: 'direct' }}
          onPlacementsChange={(placements) => tell({ placements: placements.length })}
          onCameraPresetsChange={(presets) => tell({ views: presets.length })}
          onSnapshotCaptured={(picture, _name, { camera, objects }) =>
            tell({ picture: picture.size > 0, camera: camera.mode, objects: objects.length })
          }
          onCopySnapshotToPlaceChange={(copies) => tell({ copies })}
          onPolishSnapshot={() => tell({ next: 'polish' })}
        />
      </div>
      <output className="text-ui-12">{JSON.stringify(told)}</output>
    </Section>
  )
}
