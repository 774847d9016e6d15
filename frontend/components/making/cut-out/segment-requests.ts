/*
 * Sends segmentation and detection requests to one address and checks the answers. A mask that is
 * no PNG data URL is an error, whereas a detection answer without a list counts as nothing found.
 */
import { text } from '@/frontend/lib/language/text'
import { orderAiJson } from '@/frontend/lib/making/generations/order-ai-json'
import type {
  DetectedSubject,
  DetectSubjectsResult,
  SegmentImageRequest,
  SegmentImageResult,
} from '@/frontend/lib/making/masks/segment-image'
import { parseRecord } from '@/frontend/lib/values/json-record'

const address = '/api/ai/segment-image'
const nothingSelected = text('Could not select the subject')

export async function segmentImage(request: SegmentImageRequest): Promise<SegmentImageResult> {
  const result = await orderAiJson<SegmentImageResult>(address, request, { failure: readSegmentError })
  if (!result.maskDataUrl?.startsWith('data:image/png;base64,')) {
    throw new Error(text('The cutout service returned an invalid mask'))
  }
  return result
}

/**
 * The entries may lack fields; useCutout normalizes them against the size of the picture before
 * they are shown.
 */
export async function detectSubjects(
  request: Omit<SegmentImageRequest, 'mode'>,
): Promise<Partial<DetectedSubject>[]> {
  const body = { ...request, mode: 'detect' }
  const result = await orderAiJson<DetectSubjectsResult>(address, body, { failure: readSegmentError })
  return Array.isArray(result.subjects) ? result.subjects : []
}

/** What the service said, in a record or as plain text. */
async function readSegmentError(answer: Response): Promise<string> {
  const body = await answer.text()
  const { error, message } = parseRecord(body)
  const said = [error, message].find((value) => typeof value === 'string' && value.trim())
  // A body that starts with a brace is not shown raw. Plain text such as "Service busy" is passed
  // on, and an empty body gives the general message.
  const plain = body.trim().startsWith('{') ? '' : body.trim()
  return typeof said === 'string' ? said : plain || nothingSelected
}
