import sharp from 'sharp'

/** A small upright copy of a picture, in which things are looked for. */
export interface Look {
  width: number
  height: number
  /** Red, green and blue. */
  colours: Buffer
}

/** Longest side of the copy. */
const side = 640

export async function lookAt(picture: string): Promise<Look> {
  const { data, info } = await sharp(picture)
    .autoOrient()
    .flatten({ background: '#808080' })
    .resize(side, side, { fit: 'inside' })
    .toColourspace('srgb')
    .raw()
    .toBuffer({ resolveWithObject: true })
  return { width: info.width, height: info.height, colours: data }
}
