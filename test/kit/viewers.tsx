/*
 * Opens the video modal and the asset dialog from buttons, and lays out the cards of 3D results in
 * place. The modal follows `index` and the dialog follows `asset`, two states that do not touch
 * each other. Closing either one clears its state.
 */
import { useState } from 'react'
import { Generated3DOutputCard } from '@/frontend/components/media/viewers/generated-3d-output-card'
import { MediaAssetPreviewDialog } from '@/frontend/components/media/viewers/media-asset-preview-dialog'
import { VideoPreviewModal } from '@/frontend/components/media/viewers/video-preview-modal'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { bellSound } from './bell-sound'
import { Section } from './section'

const picture = new URL('../../cloud/sample-universe/media/tove-close.webp', import.meta.url).href
const clip = new URL('../../cloud/sample-universe/media/row-at-dusk.mp4', import.meta.url).href
/**
 * One asset for each type. The type also serves as React key and button label, so a second asset
 * of the same type would need another key.
 */
const assets: Pick<MediaAsset, 'type' | 'canonical_url'>[] = [
  { type: 'image', canonical_url: picture },
  { type: 'video', canonical_url: clip },
  { type: 'audio', canonical_url: bellSound(8, 440) },
  { type: 'model_3d', canonical_url: 'models/lamp.glb' },
]

export function Viewers() {
  // Undefined means closed. Zero is a real place, so the modal's video is chosen by comparing with
  // undefined. The index in the query gives each place an address of its own for the same clip.
  const [index, setIndex] = useState<number>()
  const [asset, setAsset] = useState<(typeof assets)[number] | null>(null)
  // Adding 3, the `itemCount`, keeps the remainder from going negative: from 0 one step back gives
  // (0 - 1 + 3) % 3 = 2, and from 2 one step on gives 6 % 3 = 0.
  const turn = (step: number) => () => setIndex(((index ?? 0) + step + 3) % 3)
  return (
    <>
      <Section title="Viewers">
        <StudioButton onClick={() => setIndex(1)}>Videos</StudioButton>
        <VideoPreviewModal
          previewVideo={index === undefined ? null : `${clip}?${index}`}
          previewVideoIndex={index}
          itemCount={3}
          onClose={() => setIndex(undefined)}
          onPrevious={turn(-1)}
          onNext={turn(1)}
        />
        {assets.map((each) => (
          <StudioButton key={each.type} onClick={() => setAsset(each)}>
            Preview {each.type}
          </StudioButton>
        ))}
        <MediaAssetPreviewDialog asset={asset} onClose={() => setAsset(null)} />
      </Section>
      <Section title="3D results">
        {(['glb', 'splat'] as const).map((kind) => (
          <div key={kind} className="flex w-72 gap-2">
            <Generated3DOutputCard kind={kind} url={`models/lamp.${kind}`} index={0} onDelete={() => {}} />
            <Generated3DOutputCard compact kind={kind} url={`models/lamp.${kind}`} index={1} />
          </div>
        ))}
      </Section>
    </>
  )
}
