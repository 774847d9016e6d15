import { access, constants, copyFile, link } from 'node:fs/promises'

/** What a disk without links answers; memory cards are often such disks. */
const withoutLinks = new Set(['EPERM', 'ENOTSUP', 'ENOSYS'])

/** Gives a finished file its name. Unlike a move, this never replaces a file, not even one that appeared meanwhile. */
export async function publishFile(finished: string, output: string): Promise<void> {
  try {
    await link(finished, output)
  } catch (error) {
    if (!withoutLinks.has((error as NodeJS.ErrnoException).code ?? '')) throw error
    await copyFile(finished, output, constants.COPYFILE_EXCL)
  }
}

/** Asked before the work begins: nobody should wait for a film whose name turns out to be taken. */
export async function expectFreeName(output: string): Promise<void> {
  const isTaken = await access(output).then(
    () => true,
    () => false,
  )
  if (isTaken) throw Object.assign(new Error(`${output} exists already.`), { code: 'EEXIST' })
}
