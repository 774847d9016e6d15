import { findOpenWork, openWorkKeys } from '@/frontend/lib/autosave/open-work'
import type { PagesAddress } from './pages-address'

const bookKey = (projectId: string) => `pages/${projectId}/`
export const pageWorkKey = ({ projectId, chapterId, side }: PagesAddress) =>
  `${bookKey(projectId)}${chapterId ?? side}`

/** For whatever reads stored pages: false while the newest ones can't be saved. */
export const savePages = (address: PagesAddress): Promise<boolean> => save(pageWorkKey(address))

/** The same for all chapters and covers of a book. */
export async function saveBookPages(projectId: string): Promise<boolean> {
  const keys = openWorkKeys().filter((key) => key.startsWith(bookKey(projectId)))
  return !(await Promise.all(keys.map(save))).includes(false)
}

const save = async (key: string) => (await findOpenWork(key)?.flush()) ?? true
