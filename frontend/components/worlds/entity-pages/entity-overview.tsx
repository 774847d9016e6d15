/*
 * Lays out an entity's overview from a model that was built beforehand: cover, name, traits,
 * actions and lore, then further pictures, the works it appears in and the details sheet. It loads
 * nothing itself and holds one piece of state, whether the sheet is open. What it offers depends
 * on its props: a missing callback or an empty list takes the matching button or section away, or
 * is passed on for the part below to deal with.
 */
import { type ReactNode, useState } from 'react'
import { AskRavoButton } from '@/frontend/components/entity-marks/ask-ravo-button'
import { DetailsSheetButton } from '@/frontend/components/entity-marks/details-sheet-button'
import { DetailsSheet, type DetailsSection } from '@/frontend/components/ui/details-sheet'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { Link } from '@/frontend/lib/navigation/navigation'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'
import type { EntityOverviewModel } from './entity-overview-model'
import { isFirstSentence } from './lore-preview'
import { OverviewCover } from './overview-cover'
import { OverviewLore } from './overview-lore'
import { OverviewPictures } from './overview-pictures'
import { OverviewPresence } from './overview-presence'
import type { PresenceCard } from './presence-cards'

/**
 * The optional callbacks double as switches, so leave one out, rather than passing an empty
 * function, where an action isn't available.
 */
interface EntityOverviewProps {
  kind: ConnectedKind
  hero: EntityOverviewModel
  editHref: string
  /** Further pictures, as stored. */
  looks: readonly string[]
  /**
   * With no cards and nothing loading, the whole section is left out.
   */
  presence: readonly PresenceCard[]
  /**
   * Keeps the section in place while the cards load; if none arrive, it goes away again.
   */
  presenceLoading: boolean
  /** What the details sheet shows. */
  sections: readonly DetailsSection[]
  /**
   * Without it there is no generate button here. The cover gets the same callback.
   */
  onGenerate?: () => void
  /** In English. */
  generateLabel?: string
  onPreviewCover?: () => void
  /**
   * Called by the picture strip, which is given looks just as it stands here.
   */
  onPreviewLook?: (index: number) => void
  onSeeAllMedia?: () => void
  /**
   * Also handed to the lore text. If the preview is empty, a separate "Lore" button appears
   * instead, so that the lore can still be reached from here.
   */
  onReadLore?: () => void
  /**
   * Placed last, after the pictures, the presence cards and the sheet.
   */
  children?: ReactNode
}

/** Says at a glance who or what something is. */
export function EntityOverview({
  kind,
  hero,
  editHref,
  looks,
  presence,
  presenceLoading,
  sections,
  onGenerate,
  generateLabel = text('Generate'),
  onPreviewCover,
  onPreviewLook,
  onSeeAllMedia,
  onReadLore,
  children,
}: EntityOverviewProps) {
  const copy = useStudioCopy()
  // Shared by the button, which sets it to true, and the sheet, which sets it to false on closing.
  const [areDetailsOpen, setDetailsOpen] = useState(false)
  // The descriptor is shown above the name unless the first lore paragraph already begins with it
  // as a sentence. With an empty preview that paragraph is undefined, and the check has to cope
  // with it.
  const { name, descriptor, traits, lorePreview } = hero
  // The sheet is rendered whether open or not, and even without sections; in that case its button
  // is missing, so nothing here opens it. A character's sheet gets its own title, the organized
  // layout and a width of 520, while places and items share 460 and the sheet's defaults.
  return (
    <div id="entity-overview" data-kind={kind} data-card-reveal-overview="" className="flex flex-col gap-10">
      <section
        aria-label={copy('{0}, overview', name)}
        className="flex flex-col gap-6 md:flex-row md:gap-8 lg:gap-12"
      >
        <OverviewCover kind={kind} hero={hero} onPreview={onPreviewCover} onGenerate={onGenerate} />
        <div data-card-reveal-enter="" className="flex min-w-0 flex-1 flex-col md:py-2">
          {descriptor && !isFirstSentence(descriptor, lorePreview[0]) && (
            <p id="entity-descriptor" className="mb-1.5 text-ui-13 wrap-anywhere text-ink-2">
              {descriptor}
            </p>
          )}
          <h2 className="text-ui-24 wrap-anywhere lg:text-ui-32">{name}</h2>
          {traits.length > 0 && (
            <p id="entity-traits" className="mt-2 text-ui-15 text-pretty wrap-anywhere text-ink-2">
              {traits.join(' · ')}
            </p>
          )}
          <div className="mt-5 flex flex-wrap items-center gap-2">
            {onGenerate && (
              <StudioButton id="entity-generate" variant="primary" onClick={onGenerate}>
                {copy(generateLabel)}
              </StudioButton>
            )}
            <Link id="entity-edit" href={editHref} className={studioButtonVariants()}>
              {copy('Edit')}
            </Link>
            <AskRavoButton id="entity-ask-ravo" />
            {sections.length > 0 && (
              <DetailsSheetButton
                id="entity-details"
                entityKind={kind}
                open={areDetailsOpen}
                onClick={() => setDetailsOpen(true)}
              />
            )}
            {onReadLore && lorePreview.length === 0 && (
              <StudioButton variant="ghost" onClick={onReadLore}>
                {copy('Lore')}
              </StudioButton>
            )}
          </div>
          <OverviewLore heading={hero.loreHeading} paragraphs={lorePreview} onReadAll={onReadLore} />
        </div>
      </section>
      {looks.length > 0 && (
        <OverviewPictures kind={kind} pictures={looks} onOpen={onPreviewLook} onSeeAll={onSeeAllMedia} />
      )}
      {(presenceLoading || presence.length > 0) && (
        <OverviewPresence cards={presence} isLoading={presenceLoading} />
      )}
      <DetailsSheet
        open={areDetailsOpen}
        onClose={() => setDetailsOpen(false)}
        modal
        sections={sections}
        {...(kind === 'character' && {
          title: copy('Character details'),
          organized: true,
          className: 'border-l-0 shadow-[-32px_0_64px_-24px_rgb(0_0_0/45%)]',
        })}
        width={kind === 'character' ? 520 : 460}
      />
      {children}
    </div>
  )
}
