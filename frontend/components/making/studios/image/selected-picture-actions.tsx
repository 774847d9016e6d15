/*
 * Offers the next steps for the selected picture in a toolbar. Most steps hand its address to a
 * callback from the host, while using it as a reference writes to the image settings here. All of
 * them run through one list, so the checks for a missing picture or a missing callback are made in
 * a single place.
 */
import { Box, Check, ImageUpscale, Images, Pencil, Video } from 'lucide-react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useImageSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import type { DialogStudioProps } from '@/frontend/lib/making/generations/media-studio-props'
import { isCurrentImageModel } from '@/frontend/lib/making/models/image-models'
import { withReference } from '@/frontend/lib/making/pick-targets/image-targets'
import { StudioToolbar, StudioToolbarButton } from '../studio-toolbar'

type HandOffs = Pick<
  DialogStudioProps,
  'onEditImage' | 'onMakeVideo' | 'onMake3DModel' | 'onMake3DSplat' | 'onUpscale'
>

/** What a picture can become next. */
export function SelectedPictureActions({
  selectedOutputUrl,
  onUse,
  ...handOffs
}: HandOffs & {
  /**
   * Null while nothing is selected; the buttons are then shown but disabled.
   */
  selectedOutputUrl: string | null
  /** Where the page has room for one picture. */
  onUse?: () => void
}) {
  const copy = useStudioCopy()
  const store = useImageSettingsContext()

  // A plain click handler despite the use prefix: it calls no hooks and may run conditionally.
  const useAsReference = (url: string) => {
    if (!store) return
    // Current models add to their references through an updater, which works from the settings it
    // is handed. Other models have one composition address, so a new picture replaces the former
    // one.
    if (isCurrentImageModel(store.settings.model))
      store.actions.change((settings) => withReference(settings, url))
    else store.actions.updateImagePromptUrl(url)
  }
  // Using the picture and making a splat drop out when their callback is absent. The other host
  // actions stay visible but disabled, with a title saying that they are not available here.
  // Labels double as keys, so they must differ.
  const steps = [
    ...(onUse ? [{ label: copy('Use this picture'), icon: <Check />, lead: onUse }] : []),
    { label: copy('Use as reference'), icon: <Images />, lead: useAsReference },
    { label: copy('Edit'), icon: <Pencil />, lead: handOffs.onEditImage },
    { label: copy('Make a video'), icon: <Video />, lead: handOffs.onMakeVideo },
    { label: copy('Make a 3D model'), icon: <Box />, lead: handOffs.onMake3DModel },
    ...(handOffs.onMake3DSplat
      ? [{ label: copy('Make a 3D splat'), icon: <Box />, lead: handOffs.onMake3DSplat }]
      : []),
    { label: copy('Upscale'), icon: <ImageUpscale />, lead: handOffs.onUpscale },
  ]
  return (
    <StudioToolbar label={copy('Actions for the selected picture')}>
      {steps.map(({ label, icon, lead }) => (
        <StudioToolbarButton
          key={label}
          icon={icon}
          label={label}
          disabled={!selectedOutputUrl || !lead}
          title={lead ? undefined : copy('Not available here')}
          onClick={() => selectedOutputUrl && lead?.(selectedOutputUrl)}
        />
      ))}
    </StudioToolbar>
  )
}
