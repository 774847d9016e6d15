/*
 * Finds the heads in a panel's picture and converts them to places on the page, for which the
 * picture's measured size is needed.
 */
import { measurePicture } from '@/cloud/artists/describe-media'
import { placeOnPage } from '@/cloud/artists/lettering/place-on-page'
import { observe } from '@/cloud/artists/observe'
import type { Panel } from '@/frontend/lib/books/pages/panel-layouts'
import { pictureAddress } from '@/frontend/lib/books/pages/picture-frame'
import type { ChapterPage, Box } from '@/frontend/lib/records/page'
import type { StepWork } from '../step-maker'
import { pictureFiles } from './paint-pages'

/** Where those whom a panel shows have their heads on the page, from left to right. */
export async function headsOnPage(panel: Panel, page: ChapterPage, work: StepWork): Promise<Box[]> {
  const picture = pictureFiles([page], work)[pictureAddress(panel.settings)]
  const size = picture && (await measurePicture(picture))
  // Without a picture, or one that can't be measured, there are no heads and nothing is observed.
  if (!picture || !size) return []
  const heads = await observe('findHeads', { picture }, work.signal)
  // Keeps the order in which the heads were found.
  return heads.map((head) => placeOnPage(head, panel, size))
}
