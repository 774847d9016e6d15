/*
 * Shows the input for the clip that an edit starts from, by pairing the `sourceVideo` target with
 * the settings store; reading and writing its address is left to TargetInput.
 */
import { TargetInput } from '@/frontend/components/media/inputs/target-input'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import { sourceVideo } from '@/frontend/lib/making/pick-targets/video-targets'
import { TraySection } from '../tray-section'

/** The clip that is to be changed. */
export function SourceVideoField({ store }: { store: VideoSettingsStore }) {
  const copy = useStudioCopy()
  return (
    <TraySection label={copy('Source video')}>
      <TargetInput target={sourceVideo} store={store} size="sm" />
    </TraySection>
  )
}
