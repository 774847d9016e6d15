/*
 * Lays out the lore of one record: a heading with actions, the text or an invitation to write it,
 * connections and dates. LorePage chooses between the skeleton and LoadedLore, which works out
 * from the trimmed text which of the two links to the editor is offered.
 */
import { FileText } from 'lucide-react'
import type { ReactNode } from 'react'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { TabHead } from '@/frontend/components/ui/tab-toolbar'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { Link } from '@/frontend/lib/navigation/navigation'
import { loreDatesLine } from './lore-dates'
import { MarkdownRenderer, MarkdownSkeleton } from './markdown-renderer'

interface LorePageProps {
  /**
   * May be empty; the hint under "No lore yet" then does without a name.
   */
  name: string
  markdown?: string | null
  /** Where the lore is written. */
  editHref?: string
  /**
   * While true, the skeleton stands in for everything, the heading and the actions included.
   */
  isLoading?: boolean
  createdAt?: string | null
  updatedAt?: string | null
  /**
   * Shown before the edit link, and also when there is no lore yet.
   */
  actions?: ReactNode
  /** What the record is connected with. */
  related?: ReactNode
}

/** What a Lore tab shows. */
export function LorePage({ isLoading, ...lore }: LorePageProps) {
  return (
    <div aria-busy={isLoading} className="mx-auto flex w-full max-w-[76ch] flex-col gap-8 text-ui-15">
      {isLoading ? <MarkdownSkeleton /> : <LoadedLore {...lore} />}
    </div>
  )
}

/**
 * Mounted only once loading is over, so none of its props are read before that.
 */
function LoadedLore({
  name,
  markdown,
  editHref,
  createdAt,
  updatedAt,
  actions,
  related,
}: Omit<LorePageProps, 'isLoading'>) {
  const { copy, language } = useLanguage()
  // Missing, null and blank lore all become '', so a text of mere spaces or line breaks counts as
  // not written.
  const lore = markdown?.trim() ?? ''
  // Empty when neither date can be told, which leaves out the whole last paragraph.
  const dates = loreDatesLine(copy, language, createdAt, updatedAt)

  // Both links lead to editHref but never appear together: "Edit lore" needs lore, "Write the
  // lore" needs its absence. Without editHref there is neither, and the page is only for reading.
  return (
    <>
      <TabHead className="mb-0 flex-wrap gap-y-2">
        <h2 className="text-ui-18">{copy('Lore')}</h2>
        <div className="flex flex-wrap items-center gap-2">
          {actions}
          {editHref && lore && (
            <Link href={editHref} className={studioButtonVariants()}>
              {copy('Edit lore')}
            </Link>
          )}
        </div>
      </TabHead>
      {lore ? (
        <MarkdownRenderer content={lore} showMetadata={false} />
      ) : (
        <EmptyStateMessage
          className="min-h-56"
          icon={<FileText />}
          title={copy('No lore yet')}
          hint={
            name ? copy('Write what makes {0} what it is.', name) : copy('Write what makes this what it is.')
          }
          action={
            editHref && (
              <Link href={editHref} className={studioButtonVariants({ variant: 'primary' })}>
                {copy('Write the lore')}
              </Link>
            )
          }
        />
      )}
      {related && <section aria-label={copy('Connections')}>{related}</section>}
      {dates && <p className="text-ui-12 text-ink-2">{dates}</p>}
    </>
  )
}
