import { inWords } from './production-labels'
import type { ProductionArtifact } from './run-results'

type Shown = Pick<ProductionArtifact, 'kind' | 'url' | 'metadata'>

const pictureAddress = /\.(png|jpe?g|webp|gif|avif)(\?|$)/i
const anyFileAddress = /\.\w{2,5}(\?|$)/

/** Addresses needn't tell what they hold, and then its kind does. */
function isPicture(kind: string, url: string): boolean {
  if (url === '') return false
  const name = kind.toLowerCase()
  if (pictureAddress.test(url) || name.includes('image')) return true
  return name.startsWith('generated_') && !/video|audio/.test(name) && !anyFileAddress.test(url)
}

/** The picture that stands for an output; may be empty. */
export function artifactPreviewUrl({ kind, url = '', metadata }: Shown): string {
  const address = url.trim()
  return metadata?.preview_url?.trim() || (isPicture(kind, address) ? address : '')
}

export type FileMedium = 'image' | 'video' | 'audio' | 'other'

/** How a file is shown. */
export function mediumOf(kind: string, url: string): FileMedium {
  if (isPicture(kind, url)) return 'image'
  const name = kind.toLowerCase()
  return (['video', 'audio'] as const).find((medium) => name.includes(medium)) ?? 'other'
}

export interface LatestPicture {
  url: string
  label: string
}

/** The newest picture that a run has made. */
export function latestImageArtifact(artifacts: readonly ProductionArtifact[]): LatestPicture | undefined {
  let latest: ProductionArtifact | undefined
  for (const artifact of artifacts) {
    const isNewer = !latest || artifact.created_at > latest.created_at
    if (isNewer && isPicture(artifact.kind, artifactPreviewUrl(artifact))) latest = artifact
  }
  return latest && { url: artifactPreviewUrl(latest), label: inWords(latest.kind) }
}

/** The book that a run has printed last, with its cover. */
export function printedBook(artifacts: readonly ProductionArtifact[]): ProductionArtifact | undefined {
  return artifacts
    .filter(({ kind, url }) => kind === 'pdf' && url?.trim())
    .reduce<ProductionArtifact | undefined>(
      (latest, one) => (latest && latest.created_at >= one.created_at ? latest : one),
      undefined,
    )
}
