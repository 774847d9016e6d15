import sharp from 'sharp'

export async function enlarge({ picture, factor, path }: { picture: string; factor: number; path: string }) {
  const source = sharp(picture).autoOrient()
  const { autoOrient } = await source.metadata()
  await source
    .resize(Math.round(autoOrient.width * factor), undefined, { kernel: 'lanczos3' })
    .sharpen({ sigma: 0.6 + factor * 0.2 })
    // So a clip can still move through it.
    .keepXmp()
    // Only where the path names a JPEG.
    .jpeg({ quality: 90, force: false })
    .toFile(path)
}
