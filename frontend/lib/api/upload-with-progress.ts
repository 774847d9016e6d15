/*
 * Posts a form through an XMLHttpRequest wrapped in a promise: `send` reports progress and settles
 * it, then `uploadWithProgress` judges the status and parses the body.
 */
import { parseRecord } from '../values/json-record'
import { findText } from '../values/stored-record'

/** Sends a form and tells how far it has come, which `fetch` can't. Gives the answer's JSON. */
export async function uploadWithProgress<Answer>(
  address: string,
  form: FormData,
  onProgress?: (percent: number) => void,
): Promise<Answer> {
  const { status, statusText, responseText } = await send(address, form, onProgress)
  // `load` also fires for a 404 or a 500, so `send` resolves for those too. Anything but 200
  // throws here, even a 201.
  if (status !== 200) {
    const { error } = parseRecord(responseText)
    throw new Error(findText(error) ?? `Upload failed: ${statusText}`)
  }
  return JSON.parse(responseText) as Answer
}

function send(address: string, form: FormData, onProgress?: (percent: number) => void) {
  return new Promise<XMLHttpRequest>((resolve, reject) => {
    const request = new XMLHttpRequest()
    request.open('POST', address)
    request.withCredentials = true
    request.upload.addEventListener('progress', ({ lengthComputable, loaded, total }) => {
      // Without a known total there is no share to tell. 50 of 200 bytes gives 25.
      if (lengthComputable) onProgress?.((loaded / total) * 100)
    })
    request.addEventListener('error', () => reject(new Error('Upload failed')))
    request.addEventListener('load', () => resolve(request))
    request.send(form)
  })
}
