/*
 * Keeps track of which Cut the web Studio shows and lets it be read and exported, with a local
 * original bound to one of its videos if wanted. A visit sets the selection, readCut fetches that
 * Cut and loads it into the exports, and renderCut runs what was loaded. Opening a different Cut,
 * or forgetting, drops the loaded one, so it has to be read again before an export.
 */
import { isUnchanged, type LocalOriginal } from '@/src/media/local-original'
import type { CloudFetch } from '@/src/studio-protocol/cloud-session'
import type { CutExports, ExportInputs } from './cut-exports'
import { type CutPage, cutPageOf } from './cut-page'
import { listCutSources } from './list-cut-sources'
import { readSavedCut, type SavedCut } from './saved-cut'

interface WebStudioSurroundings {
  exports: CutExports
  studioOrigin: string
  cloudFetch: CloudFetch
  currentOriginal: () => LocalOriginal | null
  /** Tells the page whether a Cut is open. */
  tellAvailable: (isAvailable: boolean) => void
}

interface ReadCut {
  name: string
  version: unknown
  videos: { id: unknown; name: string }[]
}

/** The Cut that is open in the web Studio, beside the local media page. */
export interface WebStudioCut {
  /** Follows the web Studio from page to page. */
  visit(address: string): void
  forget(): void
  readCut(): Promise<ReadCut | null>
  renderCut(request: unknown): Promise<boolean>
}

export function webStudioCut({
  exports,
  currentOriginal,
  tellAvailable,
  ...service
}: WebStudioSurroundings): WebStudioCut {
  let selected: CutPage | null = null

  // The export run calls this with its own Cut. Both ids come from the request unchecked, so they
  // are compared here with the open original and with the Cut's video sources.
  async function bindOriginal(cut: SavedCut, mediaId: unknown, originalId: unknown): Promise<ExportInputs> {
    const original = currentOriginal()
    const isVideo = listCutSources(cut).sources.some(({ id, type }) => id === mediaId && type === 'video')
    if (!original || original.id !== originalId || !isVideo)
      throw new Error('Select a local original and a video source from the current Cut.')
    // A file that cannot be examined counts as changed. Comparing the object itself also catches
    // an original that another has replaced.
    const isCurrent = async () =>
      (await isUnchanged(original).catch(() => false)) && currentOriginal() === original
    if (!(await isCurrent()))
      throw new Error('The local original changed or is unavailable. Reopen it before exporting.')
    return { binding: { mediaId, path: original.path }, areCurrent: isCurrent }
  }

  return {
    visit(address) {
      // The slash after the origin keeps out a longer host that merely begins alike, such as
      // studio.example2 for studio.example.
      const page = address.startsWith(`${service.studioOrigin}/`) ? cutPageOf(address) : null
      // A page without a Cut changes nothing, so the last Cut stays selected.
      if (!page) return
      // Another tab or query of the same Cut keeps what was read.
      if (page.cutId !== selected?.cutId) exports.forget()
      selected = page
      tellAvailable(true)
    },

    forget() {
      selected = null
      exports.forget()
      tellAvailable(false)
    },

    async readCut() {
      // Kept aside, since visit or forget may change the selection during the read.
      const page = selected
      if (!page) return null
      const cut = await readSavedCut(page, {
        ...service,
        limitMs: 8000,
        refusal: 'Could not load the saved Cut. Sign in again if your session has expired.',
      })
      // Has to stand before the loading, or a late answer would load a Cut that the window has
      // already left.
      if (selected?.cutId !== page.cutId || cut.id !== page.cutId)
        throw new Error('The Studio selection changed. Read the Cut again.')

      const { sources } = exports.load(cut)
      const videos = sources.filter(({ type }) => type === 'video')
      return {
        name: textOr(cut.name, 'Untitled Cut'),
        version: cut.version,
        videos: videos.map(({ id, sourceName }) => ({ id, name: textOr(sourceName, 'Video source') })),
      }
    },

    async renderCut(request) {
      const { version, mediaId, originalId } = (request ?? {}) as Record<string, unknown>
      // Without a mediaId the empty object binds no original and adds no check of its own.
      return exports.run(version, async (cut) => (mediaId ? bindOriginal(cut, mediaId, originalId) : {}))
    },
  }
}

/**
 * An empty string is still a string and is kept, while a missing name or a number gives way to the
 * fallback.
 */
const textOr = (value: unknown, otherwise: string) => (typeof value === 'string' ? value : otherwise)
