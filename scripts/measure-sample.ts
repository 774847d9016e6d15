import { createHash } from 'node:crypto'
import { mkdir, readFile, rm, writeFile } from 'node:fs/promises'
import { fileURLToPath } from 'node:url'
import { describeMedia } from '../cloud/artists/describe-media'
import { lampBellFile, sampleFiles } from '../cloud/sample-universe/sample-media'
import { typeOfSample } from '../cloud/sample-universe/store-sample-file'

/**
 * Finds out what the sample universe tells of its files, once for all who start with it: `npx tsx
 * scripts/measure-sample.ts`, whenever a file in `cloud/sample-universe/media/` was added or has changed.
 */
const place = (path: string) => fileURLToPath(new URL(`../cloud/sample-universe/${path}`, import.meta.url))

await rm(place('thumbnails'), { recursive: true, force: true })
await mkdir(place('thumbnails'))
const measures: Record<string, object> = {}
for (const name of sampleFiles.filter((name) => name !== lampBellFile)) {
  const path = place(`media/${name}`)
  const { thumbnail, ...found } = await describeMedia(path, typeOfSample(name))
  if (thumbnail) await writeFile(place(`thumbnails/${name}.webp`), thumbnail)
  measures[name] = {
    ...found,
    hash: createHash('sha256')
      .update(await readFile(path))
      .digest('hex'),
  }
}
await writeFile(place('measures.json'), `${JSON.stringify(measures, null, 2)}\n`)
