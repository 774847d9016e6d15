/*
 * Supplies two pieces of the form for changing a video: the fields for lip sync, sound effects and
 * subtitles, and the tray of reference pictures. The field blocks are all rendered whatever the
 * model is, so whether one shows is left to VideoField and the block.
 */
import { VideoField } from '@/frontend/components/making/generation-fields/single-field'
import { TargetInput } from '@/frontend/components/media/inputs/target-input'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { soundEffectOptions } from '@/frontend/lib/making/generation-fields/added-sound-fields'
import { lipSyncAudio, lipSyncVoice } from '@/frontend/lib/making/generation-fields/lip-sync-fields'
import { subtitleOptions } from '@/frontend/lib/making/generation-fields/subtitle-fields'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import { klingReferenceImages } from '@/frontend/lib/making/pick-targets/video-targets'
import { TraySection } from '../tray-section'

/**
 * The order here is the order on the page.
 */
const blocks = [lipSyncAudio, lipSyncVoice, soundEffectOptions, subtitleOptions]

/** What only one way to change a video asks for: each of them shows with its own model alone. */
export const VideoEditModeFields = () => blocks.map((block) => <VideoField key={block.key} block={block} />)

/** Pictures of how it is to look. */
export function EditReferenceImages({ store }: { store: VideoSettingsStore }) {
  const copy = useStudioCopy()
  return (
    <TraySection label={copy('Reference images')}>
      <TargetInput
        target={klingReferenceImages}
        store={store}
        size="sm"
        slotLabel={(number) => `@Image${number}`}
      />
    </TraySection>
  )
}
