import { FrameExposureDialog } from './frame-exposure-dialog'
import type { FrameAdjustDialogProps } from './frame-tool'
import { FrameUpscaleDialog } from './frame-upscale-dialog'

/** Makes a better frame out of one. The frame itself stays as it is. */
export function FrameAdjustDialog(props: FrameAdjustDialogProps) {
  const { url, mode, shotId } = props.source
  const Dialog = mode === 'upscale' ? FrameUpscaleDialog : FrameExposureDialog
  return <Dialog key={`${shotId} ${mode} ${url}`} {...props} />
}
