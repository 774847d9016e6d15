import { writeFile } from 'node:fs/promises'
import { createCanvas } from '@napi-rs/canvas'
import sharp from 'sharp'
import type { PictureOrder } from '../make-pictures'
import { randomFrom } from '../random'

export interface DrawOrder extends Omit<PictureOrder, 'count'> {
  take: number
  path: string
}

export async function drawPicture(order: DrawOrder): Promise<void> {
  const { width, height, path, format } = order
  const picture = order.references?.[0]
    ? sharp(order.references[0]).autoOrient().resize(width, height)
    : sharp(landscape(order), { raw: { width, height, channels: 4 } }).removeAlpha()
  await writeFile(path, await picture.toFormat(format, { quality: 90 }).toBuffer())
}

const skies: [RegExp, [string, string, string]][] = [
  [/night|midnight|moon/i, ['#0b1230', '#27335f', '#101a33']],
  [/dawn|sunrise|morning/i, ['#7d8fc4', '#f7c7a1', '#3f4d6b']],
  [/dusk|sunset|evening/i, ['#4b3f78', '#f08a5d', '#2f2746']],
]

function landscape({ width, height, prompt, seed, take }: DrawOrder): Uint8Array {
  const random = randomFrom(`${prompt}${seed}/${take}`)
  const [, [high, low, land]] = skies.find(([word]) => word.test(prompt)) ?? [
    0,
    ['#5b9bd5', '#dcebf5', '#41664f'],
  ]
  const canvas = createCanvas(width, height)
  const context = canvas.getContext('2d')
  const sky = context.createLinearGradient(0, 0, 0, height * 0.7)
  sky.addColorStop(0, high)
  sky.addColorStop(1, low)
  context.fillStyle = sky
  context.fillRect(0, 0, width, height)
  for (let layer = 1; layer <= 4; layer++) {
    const [phase, waves] = [random() * 7, 2 + random() * 4]
    context.globalAlpha = layer / 4
    context.fillStyle = land
    context.beginPath()
    context.moveTo(0, height)
    for (let x = 0; x <= 1.001; x += 0.01) {
      const rise = Math.sin(x * waves + phase) * 0.06 + Math.sin(x * waves * 3.1 + phase) * 0.02
      context.lineTo(x * width, height * (0.45 + layer * 0.1 - rise))
    }
    context.lineTo(width, height)
    context.fill()
  }
  return context.getImageData(0, 0, width, height).data as unknown as Uint8Array
}
