/*
 * Builds a PDF as a stream of bytes, in which a single picture fills each page. Every part goes
 * through `add`, which counts bytes, so that `addObject` can note where each object begins and
 * `end` can list those places. Pages must be added one at a time, each awaited, and `end` comes
 * last.
 */
import type { ChapterPage } from '@/frontend/lib/records/page'
import type { PngData } from './png-data'

export type Write = (bytes: Uint8Array<ArrayBuffer>) => Promise<void>

/** In points, 72 to an inch. */
interface PageSize {
  width: number
  height: number
}

export function sizeInPoints({ widthPx, heightPx, dpi }: ChapterPage): PageSize {
  // Without a dpi, 300 is taken: 1800 pixels become 1800 × 72 / 300 = 432 points.
  const scale = 72 / (dpi || 300)
  return { width: Math.max(1, widthPx * scale), height: Math.max(1, heightPx * scale) }
}

/**
 * Fixed numbers let each page name its parent, though the page tree is written only at the end,
 * when all pages are known.
 */
const [catalog, pageTree] = [1, 2]

/** Writes a PDF page after page, so that only the one in hand has to be in memory. */
export class PdfFile {
  /** Where each object begins, by its number. */
  private readonly places: number[] = [0]
  private readonly pages: number[] = []
  private length = 0

  constructor(private readonly write: Write) {}

  /** Adds a page that a picture fills. */
  async addPage({ width, height }: PageSize, picture: PngData): Promise<void> {
    // The four signs above 127 mark the file as binary for programs that pass it on.
    if (this.length === 0) await this.add('%PDF-1.7\n%\u00e2\u00e3\u00cf\u00d3\n')
    // Each page takes three numbers after the two fixed ones: 3 to 5, then 6 to 8.
    const first = 3 + this.pages.length * 3
    const [page, image, content] = [first, first + 1, first + 2]
    this.pages.push(page)
    const box = `[0 0 ${points(width)} ${points(height)}]`
    const resources = `<< /XObject << /Page ${image} 0 R >> >>`
    await this.addObject(
      page,
      `<< /Type /Page /Parent ${pageTree} 0 R /MediaBox ${box} /Resources ${resources} /Contents ${content} 0 R >>`,
    )
    // Predictor 15 announces the row filters of PNG. Three colours of 8 bits match the only kind
    // that readPng lets through.
    const columns = `/Predictor 15 /Colors 3 /BitsPerComponent 8 /Columns ${picture.width}`
    await this.addObject(
      image,
      `<< /Type /XObject /Subtype /Image /Width ${picture.width} /Height ${picture.height} ` +
        `/ColorSpace /DeviceRGB /BitsPerComponent 8 /Filter /FlateDecode /DecodeParms << ${columns} >> ` +
        `/Length ${picture.data.length} >>`,
      picture.data,
    )
    // An image is one unit wide and high in a PDF, so this matrix stretches it over the page.
    const drawing = `${points(width)} 0 0 ${points(height)} 0 0 cm /Page Do`
    await this.addObject(content, `<< /Length ${drawing.length} >>`, bytesOf(drawing))
  }

  async end(): Promise<void> {
    const kids = this.pages.map((page) => `${page} 0 R`).join(' ')
    await this.addObject(pageTree, `<< /Type /Pages /Count ${this.pages.length} /Kids [${kids}] >>`)
    await this.addObject(catalog, `<< /Type /Catalog /Pages ${pageTree} 0 R >>`)
    // Taken before the table is written, as `startxref` must point to its beginning.
    const start = this.length
    const count = this.places.length
    // An entry has to be exactly 20 bytes long, which is why a space stands before the line end.
    const entries = this.places.slice(1).map((place) => `${String(place).padStart(10, '0')} 00000 n \n`)
    await this.add(`xref\n0 ${count}\n0000000000 65535 f \n${entries.join('')}`)
    await this.add(`trailer\n<< /Size ${count} /Root ${catalog} 0 R >>\nstartxref\n${start}\n%%EOF\n`)
  }

  private async addObject(number: number, dictionary: string, stream?: Uint8Array<ArrayBuffer>) {
    // Has to come before the first `add`, which moves the length on.
    this.places[number] = this.length
    await this.add(`${number} 0 obj\n${dictionary}\n`)
    if (stream) {
      await this.add('stream\n')
      await this.add(stream)
      await this.add('\nendstream\n')
    }
    await this.add('endobj\n')
  }

  private async add(part: string | Uint8Array<ArrayBuffer>) {
    const bytes = typeof part === 'string' ? bytesOf(part) : part
    this.length += bytes.length
    await this.write(bytes)
  }
}

/**
 * One byte for each sign, so only signs up to 255 survive. UTF-8 would make two bytes of those
 * above 127.
 */
const bytesOf = (text: string) => Uint8Array.from(text, (sign) => sign.charCodeAt(0))

/**
 * At most two decimals, without idle zeros: 432.00 becomes 432, and 477.12 stays.
 */
const points = (value: number) => String(Number(value.toFixed(2)))
