/** A file of data that an answer holds in Base64, with or without the head of a data address. */
export function base64File(data: string, name: string, type: string): File {
  const bytes = Uint8Array.from(atob(data.split(',').at(-1) ?? ''), (letter) => letter.charCodeAt(0))
  return new File([bytes], name, { type })
}
