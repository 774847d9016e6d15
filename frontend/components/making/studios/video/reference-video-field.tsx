/*
 * Takes the video that a new clip should follow, from the browser, an upload or a typed address.
 * All three ways go through `follow`, which moves the settings to a Kling model that can use a
 * video and, if there is an address, stores it in the same change. An upload is checked and stored
 * first, so a failed one leaves the settings as they were.
 */
import { useState } from 'react'
import { MediaInput } from '@/frontend/components/media/inputs/media-input'
import { toast } from '@/frontend/components/ui/toast'
import { untilStored } from '@/frontend/lib/autosave/unsaved-work'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import { withVideoModel } from '@/frontend/lib/making/generation-settings/video-rules'
import { withVideoSource } from '@/frontend/lib/making/generation-settings/video-source'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { isKlingVideoToVideoModel, KLING_VIDEO_REFERENCE_MODEL } from '@/frontend/lib/making/models/kling'
import { useTempUpload } from '@/frontend/lib/media/media-operations'
import { checkReferenceVideo } from '@/frontend/lib/media/reference-files'
import { TraySection } from '../tray-section'
import { chooseFile } from './use-reference-upload'

/** The video that Kling follows. Choosing one chooses the model that can. */
export function ReferenceVideoField({ settings, actions }: VideoSettingsStore) {
  const copy = useStudioCopy()
  const { canBrowseEntityVideos, openVideoBrowser } = useGenerationContext()
  const { mutateAsync: upload } = useTempUpload()
  const [isUploading, setUploading] = useState(false)
  // For other models the slot is shown empty, even if the settings hold a video address.
  const followsVideo = isKlingVideoToVideoModel(settings.model)

  // Works on the settings as they are when the change is made, which matters after an upload: what
  // was edited meanwhile is kept.
  const follow = (address?: string) =>
    actions.change((current) => {
      // A model that already works from a video is kept, so an edit doesn't turn into a reference
      // shot. Otherwise the reference model is set, and a tier of `4k` is lowered to `standard`
      // first; other tiers stay.
      const { model } = current
      const following = isKlingVideoToVideoModel(model)
        ? current
        : withVideoModel(
            { ...current, klingO3Tier: current.klingO3Tier === '4k' ? 'standard' : current.klingO3Tier },
            KLING_VIDEO_REFERENCE_MODEL,
          )
      // No address means that just the model changes. An empty string is an address too, and would
      // clear the source.
      return address === undefined ? following : withVideoSource(following, address)
    })
  const add = async (file: File) => {
    setUploading(true)
    try {
      // Checked before uploading, so a file that fails is not sent.
      await checkReferenceVideo(file)
      const { url } = await upload({ blob: file, filename: file.name })
      // Caught just below, so a missing address ends in a message like any other failure.
      if (!url) throw new Error(text('The upload did not return a video URL.'))
      follow(url)
    } catch (failure) {
      console.error('Failed to upload the reference video:', failure)
      toast.error(copy(humanizeError(failure, text('The reference video could not be uploaded.'))))
    } finally {
      // Runs after success and failure alike; otherwise the slot would go on showing an upload.
      setUploading(false)
    }
  }
  return (
    <TraySection label={copy('Reference video')}>
      <MediaInput
        kind="video"
        size="sm"
        addresses={[followsVideo ? settings.videoUrl : '']}
        onBrowse={
          canBrowseEntityVideos()
            ? () => {
                // The model is switched before the browser opens, so a video picked there meets
                // settings that can use it.
                follow()
                openVideoBrowser('input')
              }
            : undefined
        }
        onUpload={() =>
          chooseFile(['.mp4', '.mov', 'video/mp4', 'video/quicktime'], (file) => void untilStored(add(file)))
        }
        uploadingSlot={isUploading ? 0 : undefined}
        onManualInput={(_slot, address) => follow(address)}
        onRemove={() => actions.updateVideoSource('')}
      />
    </TraySection>
  )
}
