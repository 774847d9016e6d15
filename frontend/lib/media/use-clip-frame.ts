import { text } from '../language/text'
import { base64File } from './base64-file'
import { useExtractFrame, useTempUpload } from './media-operations'

type FrameRequest = Parameters<ReturnType<typeof useExtractFrame>['mutateAsync']>[0]

/** Shown while a clip waits for the picture that it is to go on from. */
export const preparingLastFrame = text('Preparing the last frame of the selected clip as the start image…')

/** Gives the address of one picture of a clip. What belongs to no entity is kept only for a while. */
export function useClipFrame() {
  const { mutateAsync: extractFrame } = useExtractFrame()
  const { mutateAsync: uploadFrame } = useTempUpload()

  return async (request: FrameRequest): Promise<string> => {
    const { frameUrl, frameData, format } = await extractFrame(request)
    if (frameUrl?.trim()) return frameUrl.trim()
    if (!frameData) throw new Error('No image URL returned for the extracted frame.')
    const { type, extension } = pictureFormat(format)
    const filename = `video-extend-start-${Date.now()}.${extension}`
    const { url } = await uploadFrame({ blob: base64File(frameData, filename, type), filename })
    if (!url?.trim()) throw new Error('No image URL returned for the extracted frame.')
    return url.trim()
  }
}

/** Answers name it "png" as well as "image/PNG". */
export function pictureFormat(format = 'jpeg') {
  const extension = format.toLowerCase().replace('image/', '')
  return { extension, type: `image/${extension === 'jpg' ? 'jpeg' : extension}` }
}
