import sharp from 'sharp'

/** In parts of the picture: how finely its edges are looked at, and how wide a margin can be. */
const fine = 256
const widest = 24

/**
 * Some pictures lie on white paper that shows around them. A camera that moves would see its edge in the midst of the
 * place. Gives what lies within, or nothing where there is no such margin.
 */
export async function paintedPart(path: string) {
  const small = sharp(path).autoOrient().flatten({ background: '#000' }).greyscale()
  const tones = await small.resize(fine, fine, { fit: 'fill' }).raw().toBuffer()
  const whiteOf = (toneAt: (along: number) => number) => {
    let white = 0
    for (let along = widest; along < fine - widest; along++) if (toneAt(along) > 228) white++
    return white / (fine - 2 * widest)
  }
  const marginOf = (toneAt: (along: number, depth: number) => number) => {
    const shares = Array.from({ length: widest }, (_, depth) => whiteOf((along) => toneAt(along, depth)))
    const painted = shares.findIndex((share) => share < 0.03)
    // Torn edges reach a little further here and there.
    return shares[0]! > 0.97 && painted > 0 ? painted + 2 : 0
  }
  const last = fine - 1
  const left = marginOf((along, depth) => tones[along * fine + depth]!)
  const right = marginOf((along, depth) => tones[along * fine + last - depth]!)
  const top = marginOf((along, depth) => tones[depth * fine + along]!)
  const bottom = marginOf((along, depth) => tones[(last - depth) * fine + along]!)
  if (!left || !right || !top || !bottom) return undefined
  const { autoOrient } = await sharp(path).metadata()
  const [across, down] = [autoOrient.width / fine, autoOrient.height / fine]
  return {
    left: Math.ceil(left * across),
    top: Math.ceil(top * down),
    width: Math.floor((fine - left - right) * across),
    height: Math.floor((fine - top - bottom) * down),
  }
}
