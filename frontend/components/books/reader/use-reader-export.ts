import { toast } from '@/frontend/components/ui/toast'
import { type BookEdition, useBookPdfExport } from '@/frontend/lib/books/book-export/use-book-pdf-export'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface ReadEdition extends BookEdition {
  projectName: string
  /** Of a saved version. */
  editionLabel?: string
}

/** Saves the edition that is read as a PDF. */
export function useReaderExport({ projectName, editionLabel, ...edition }: ReadEdition) {
  const copy = useStudioCopy()
  const { exporting, exportPdf } = useBookPdfExport(edition, pdfTitle(projectName, editionLabel))
  const onExport = async () => {
    if (!(await exportPdf())) toast.error(copy('The page PDF could not be created. Please try again.'))
  }
  return { isExporting: exporting, onExport: () => void onExport() }
}

const isNameable = (name: string) => /[a-z\d]/i.test(name)

/** The file is named after its letters and digits, so a title without any gets another name. */
const pdfTitle = (projectName: string, editionLabel = '') =>
  [isNameable(projectName) ? projectName : 'Reader', editionLabel].filter(isNameable).join(' ')
