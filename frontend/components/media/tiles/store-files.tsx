/*
 * Stores files in turn and words the notice about the result. storeFiles returns lines for the
 * failures only, so whoever calls sayUploaded has to bring the number of successes. With problems,
 * that number goes into the error notice beneath the list; without them, a plain success notice
 * shows.
 */
import { toast } from '@/frontend/components/ui/toast'
import { untilStored } from '@/frontend/lib/autosave/unsaved-work'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { StudioCopy } from '@/frontend/lib/language/translator'

/**
 * Stores one file after the other. One that fails doesn't keep the others back. Gives a line for each of those, with
 * its name and the reason.
 */
export async function storeFiles(
  files: readonly File[],
  store: (file: File) => Promise<unknown>,
  reasonOf: (failure: unknown) => string,
): Promise<string[]> {
  const problems: string[] = []
  const storeAll = async () => {
    for (const file of files) {
      try {
        await store(file)
      } catch (failure) {
        console.error(`Failed to upload ${file.name}:`, failure)
        // Gives "a.png: Too large.", or just "a.png" when the reason is empty, with no colon left
        // over.
        problems.push([file.name, reasonOf(failure)].filter(Boolean).join(': '))
      }
    }
  }
  // Gets one promise for the whole loop, so the guard doesn't lapse between two files.
  await untilStored(storeAll())
  return problems
}

const uploadedText = (count: number, copy: StudioCopy) =>
  count === 1 ? copy('File uploaded') : copy('{0} files uploaded', count)

export const skippedText = (count: number, copy: StudioCopy) =>
  copy(count === 1 ? 'Skipped {0} unsupported file.' : 'Skipped {0} unsupported files.', count)

/** Tells in one notice what became of all files. */
export function sayUploaded(count: number, copy: StudioCopy, problems: readonly string[] = []) {
  // Problems come first, so a mixed result gives one notice and not two. With no problems and a
  // count of 0, nothing is shown.
  if (problems.length > 0) toast.error(<UploadOutcome problems={problems} uploadedCount={count} />)
  else if (count > 0) toast.success(uploadedText(count, copy))
}

export function UploadOutcome({
  problems,
  uploadedCount,
}: {
  problems: readonly string[]
  uploadedCount: number
}) {
  const copy = useStudioCopy()
  return (
    <>
      <ul className="max-h-[40vh] overflow-y-auto">
        {problems.map((problem, place) => (
          <li key={place}>{problem}</li>
        ))}
      </ul>
      {uploadedCount > 0 && <p className="mt-0.5 text-ink-2">{uploadedText(uploadedCount, copy)}</p>}
    </>
  )
}
