import { toast } from '@/frontend/components/ui/toast'
import { useBookPdfExport } from '@/frontend/lib/book-export/use-book-pdf-export'
import type { Chapter } from '@/frontend/lib/chapters/chapter'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { BookPages } from '@/frontend/lib/pages/page'

interface Edition {
  chapters: readonly Chapter[]
  bookPages?: BookPages | null
  projectName: string
  /** Of a saved version. */
  editionLabel?: string
}

/** Saves the edition that is read as a PDF. */
export function useReaderExport({ chapters, bookPages, projectName, editionLabel }: Edition) {
  const copy = useStudioCopy()
  const { exporting, exportPdf } = useBookPdfExport(chapters, pdfTitle(projectName, editionLabel), bookPages)
  const onExport = async () => {
    if (!(await exportPdf())) toast.error(copy('The page PDF could not be created. Please try again.'))
  }
  return { isExporting: exporting, onExport: () => void onExport() }
}

const isNameable = (name: string) => /[a-z\d]/i.test(name)

/** The file is named after its letters and digits, so a title without any gets another name. */
const pdfTitle = (projectName: string, editionLabel = '') =>
  [isNameable(projectName) ? projectName : 'Reader', editionLabel].filter(isNameable).join(' ')
