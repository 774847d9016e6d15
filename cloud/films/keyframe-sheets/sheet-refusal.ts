import { Refusal } from '@/cloud/records/refusal'

/** The Studio shows the sentences that it knows, and all that come with this code. */
export const sheetRefusal = (sentence: string, status = 422) =>
  new Refusal(status, sentence, { error_code: 'clip_batch_validation' })
