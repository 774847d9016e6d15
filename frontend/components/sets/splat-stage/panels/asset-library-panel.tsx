/*
 * Renders the searchable library from which models are brought onto the stage. The filter, the
 * search text and the open preview are local state, so they start afresh when the panel is mounted
 * again, while the catalog, the placement target and the AI session come from useSplatStage. On
 * each render the catalog runs through listModels, and the result appears as ModelRow entries or,
 * when nothing is left, as NoModels, which works out the reason from the stage context. The AI
 * section comes last, and while it is open the choice of placement target is hidden.
 */
import { useState } from 'react'
import { SegmentedControl } from '@/frontend/components/ui/segmented-control'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { StudioSearchField } from '@/frontend/components/ui/studio-search-field'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { Link } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'
import { useSplatStage } from '../splat-stage'
import { AiPlacementSection } from './ai-placement-section'
import { listModels, type ModelFilter } from './listed-models'
import { ModelRow } from './model-row'
import { StagePanelFrame } from './stage-panel'

/** The characters and items that can be brought onto the set. */
export function AssetLibraryPanel() {
  const copy = useStudioCopy()
  const { catalog, target, setTarget, ai } = useSplatStage()
  const [filter, setFilter] = useState<ModelFilter>('all')
  const [search, setSearch] = useState('')
  // Holds one key at most, so opening a preview closes the one before. It lives here and not in
  // the row, so a row that is filtered out and comes back still has its preview open.
  const [previewKey, setPreviewKey] = useState<string>()
  // The search also matches the translated subtitle, which is why copy is passed in and results
  // depend on the chosen language.
  const models = listModels(catalog, { filter, search }, copy)
  // Above three models the list may shrink to its minimum height and scroll; three or fewer keep
  // their full height.
  return (
    <StagePanelFrame
      name={text('Asset library')}
      closeLabel={text('Close asset library')}
      subject={ai.preview && { models: ai.preview.placements, moment: ai.preview.view, isAnswer: true }}
      hint={copy(ai.isOpen ? 'Select models for AI placement.' : 'Choose a model or drag it onto the set.')}
    >
      <StudioSearchField
        label={copy('Search models')}
        query={search}
        onQueryChange={setSearch}
        className="flex-none"
      />
      <SegmentedControl
        raised
        label={copy('Model type')}
        value={filter}
        onChange={setFilter}
        options={[
          { value: 'all', label: copy('All') },
          { value: 'character', label: copy('Characters') },
          { value: 'item', label: copy('Items') },
        ]}
        className="shrink-0 self-start"
      />
      {models.length === 0 && <NoModels />}
      {models.length > 0 && (
        <ul className={cn('-mx-2 overflow-y-auto', models.length > 3 ? 'min-h-40' : 'shrink-0')}>
          {models.map((model) => (
            <ModelRow
              key={model.key}
              model={model}
              isPreviewed={model.key === previewKey}
              onPreview={() => setPreviewKey(model.key === previewKey ? undefined : model.key)}
            />
          ))}
        </ul>
      )}
      {!ai.isOpen && (
        <div className="flex items-center justify-between gap-2">
          <span aria-hidden className="text-ui-12 font-medium text-ink-2">
            {copy('Place on')}
          </span>
          <SegmentedControl
            raised
            label={copy('Placement target')}
            value={target}
            onChange={setTarget}
            options={[
              { value: 'ground', label: copy('Work floor') },
              { value: 'surface', label: copy('Splat surface') },
            ]}
          />
        </div>
      )}
      <AiPlacementSection />
    </StagePanelFrame>
  )
}

/**
 * Tells four cases apart: still loading, failed to load, an empty catalog, and a catalog whose
 * models are all filtered out.
 */
function NoModels() {
  const copy = useStudioCopy()
  const { catalog, isCatalogLoading, catalogError, refreshCatalog, props } = useSplatStage()
  const {
    catalogEmptyMessage = text('Add a 3D model to a character or item in this universe to place it here.'),
    catalogEmptyLinks = [],
  } = props
  // A refresh over a catalog that already has entries does not count as loading here, because then
  // it is the filter or the search that emptied the list.
  const isLoading = catalog.length === 0 && isCatalogLoading
  // Loading wins over an error, so an error left from an earlier attempt is not shown while a new
  // one runs.
  const hasFailed = catalog.length === 0 && !isCatalogLoading && Boolean(catalogError)
  // The links depend on the empty catalog alone, so they are also offered during loading and after
  // a failure.
  return (
    <div role="status" className="flex flex-col items-center gap-2 py-6 text-center text-ui-13 text-ink-2">
      {isLoading && <LabeledSpinner text={copy('Loading models…')} />}
      {hasFailed && (
        <>
          {copy('Could not load models.')}
          <StudioButton variant="ghost" size="sm" onClick={refreshCatalog}>
            {copy('Retry')}
          </StudioButton>
        </>
      )}
      {!isLoading &&
        !hasFailed &&
        copy(catalog.length > 0 ? 'No models match this search.' : catalogEmptyMessage)}
      {catalog.length === 0 &&
        catalogEmptyLinks.map(({ label, href }) => (
          <Link key={href} href={href} className={studioButtonVariants({ size: 'sm' })}>
            {label}
          </Link>
        ))}
    </div>
  )
}
