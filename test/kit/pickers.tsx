/*
 * Shows the media chooser full screen, floating, over another modal and inline, followed by a
 * separate filter bar and the universe pickers. In the chooser, clicking a tile stages a pick, the
 * staged pick brings up the footer bar, and using it calls the same close callback that the sheet
 * has. Filters and staged picks belong to each chooser instance, so the copies on the page do not
 * affect one another.
 */
import { Image } from 'lucide-react'
import { useState } from 'react'
import { MediaFilterBar } from '@/frontend/components/media/pickers/media-filter-bar'
import { StagedPickBar } from '@/frontend/components/media/pickers/staged-pick-bar'
import { type StagedPick, useStagedPick } from '@/frontend/components/media/pickers/use-staged-pick'
import { MediaThumb } from '@/frontend/components/media/tiles/media-thumb'
import { StudioModalShell } from '@/frontend/components/ui/modal-shell'
import { SheetModal, type SheetModalProps } from '@/frontend/components/ui/sheet-modal'
import { DEFAULT_MEDIA_FILTERS } from '@/frontend/lib/media/media-filters'
import { bellSound } from './bell-sound'
import { Opener } from './opener'
import { Section } from './section'
import { UniversePickers } from './universe-pickers'

/**
 * Resolved against this module's own URL, so the path does not depend on the address of the page
 * that shows it.
 */
const picture = new URL('../../cloud/sample-universe/media/tove-close.webp', import.meta.url).href
const clip = new URL('../../cloud/sample-universe/media/row-at-dusk.mp4', import.meta.url).href
/**
 * The url is both the React key and the identity passed to isStaged, so no two picks may share
 * one. The video has no label, which covers the case of a pick without one.
 */
const picks: StagedPick[] = [
  { url: picture, kind: 'image', label: 'Tove Aldern · Character' },
  { url: clip, kind: 'video' },
  { url: bellSound(4, 440), kind: 'audio', label: 'Lamp bell' },
]
const tags = ['harbour', 'night', 'Regenwetterkleidung']

/**
 * The remaining sheet props are spread after the defaults, so a caller can set layout or
 * presentation and could also replace the title, toolbar or footer.
 */
function Chooser({ open, close, ...sheet }: { open: boolean; close: () => void } & Partial<SheetModalProps>) {
  const [filters, setFilters] = useState(DEFAULT_MEDIA_FILTERS)
  // Using a pick closes the sheet through onUse; cancelling goes through pick.clear, which is not
  // wired to close here.
  const pick = useStagedPick({ enabled: true, isOpen: open, onUse: close })
  return (
    <SheetModal
      isOpen={open}
      onClose={close}
      icon={<Image aria-hidden />}
      title="Browse Universe Images"
      description="Select an image from any character, place, item, scene, movie, or book gallery in this universe"
      toolbar={
        <MediaFilterBar
          filters={filters}
          onFiltersChange={setFilters}
          resultCount={12}
          totalCount={40}
          availableTags={tags}
        />
      }
      footer={pick.staged && <StagedPickBar staged={pick.staged} onUse={pick.use} onCancel={pick.clear} />}
      {...sheet}
    >
      <div className="flex gap-2">
        {picks.map((each) => (
          <button
            key={each.url}
            type="button"
            aria-pressed={pick.isStaged(each.url)}
            onClick={() => pick.choose(each)}
          >
            {each.kind === 'image' ? <MediaThumb src={each.url} alt="Tove" size="md" /> : each.kind}
          </button>
        ))}
      </div>
    </SheetModal>
  )
}

export function Pickers() {
  // Separate from the filters inside each Chooser. The result counts are fixed numbers, so
  // changing a filter updates the bar's own state but not the counts or tiles.
  const [filters, setFilters] = useState(DEFAULT_MEDIA_FILTERS)
  // The inline chooser is permanently open and its close does nothing, so using a pick there
  // leaves it on the page.
  return (
    <>
      <Section title="Sheets">
        {(['fullscreen', 'floating'] as const).map((layout) => (
          <Opener key={layout} name={layout}>
            {(open, close) => <Chooser open={open} close={close} layout={layout} />}
          </Opener>
        ))}
        <Opener name="Over a dialog">
          {(open, close) => (
            <StudioModalShell isOpen={open} onClose={close} title="Generate with AI">
              <div className="p-5">
                <Opener name="Browse">
                  {(isBrowsing, stop) => <Chooser open={isBrowsing} close={stop} />}
                </Opener>
              </div>
            </StudioModalShell>
          )}
        </Opener>
      </Section>
      <div className="h-96 w-[420px] overflow-hidden rounded-surface border border-hairline">
        <Chooser open close={() => {}} presentation="inline" />
      </div>
      <MediaFilterBar
        compact={false}
        filters={filters}
        onFiltersChange={setFilters}
        resultCount={12}
        totalCount={40}
        availableTags={tags}
      />
      <UniversePickers />
    </>
  )
}
