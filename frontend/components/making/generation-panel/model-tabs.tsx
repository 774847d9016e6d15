/*
 * Lets a person choose the model of a form, with tabs for the kinds of model above the select when
 * there are several. The model lives in the settings store of the form's medium: tabs and select
 * are derived from it on each render, and each choice goes back through updateModel. Where a
 * replacement is found for the stored model, an effect writes it to the store, except in video
 * forms.
 */
import { useEffect } from 'react'
import { PlainSelect } from '@/frontend/components/ui/plain-select'
import { SegmentedControl } from '@/frontend/components/ui/segmented-control'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { hasReferences } from '@/frontend/lib/making/generation-settings/image-rules'
import type { ImageGenerationSettings } from '@/frontend/lib/making/generation-settings/image-settings'
import { useSettingsStores } from '@/frontend/lib/making/generation-settings/settings-providers'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { toFormType } from '@/frontend/lib/making/generations/settings-snapshot'
import { flux } from '@/frontend/lib/making/models/flux'
import { findImageFamily } from '@/frontend/lib/making/models/image-models'
import {
  findActiveTab,
  keepLockedTab,
  listModelTabs,
  type ModelOption,
  type ModelTab,
  replacementModel,
  shownModel,
} from '@/frontend/lib/making/models/model-tabs'
import { useVideoModelCapabilities } from '@/frontend/lib/making/models/use-video-model-capabilities'
import { getVideoModelOptions } from '@/frontend/lib/making/models/video-capabilities'

/** The choice of the model in a form: by kind, where there are several. */
export function ModelTabs() {
  const copy = useStudioCopy()
  const context = useGenerationContext()
  const { type, lockedTabId } = context
  const { data: capabilities } = useVideoModelCapabilities()
  const stores = useSettingsStores()
  const { image } = stores
  // If this medium has no store around it, the model is empty and updateModel is undefined, so the
  // optional calls below do nothing.
  const store = stores[toFormType(type)]
  const model = store?.settings.model ?? ''
  const updateModel = store?.actions.updateModel

  const offered = listModelTabs({ ...context, videoModels: getVideoModelOptions(capabilities) })
  // The lock is applied before anything is looked up, so the active tab, the replacement and the
  // control all work from the same list.
  const tabs = keepLockedTab(offered, lockedTabId)
  const active = findActiveTab(tabs, model)
  // Until the service has sent its list, a newer clip model only seems to be missing.
  const replacement = type === 'video' ? undefined : replacementModel(tabs, model)
  // The store may only be written after the render, not during it. The effect runs again only when
  // the replacement or updateModel changes.
  useEffect(() => {
    if (replacement) updateModel?.(replacement)
  }, [replacement, updateModel])

  // This return has to stay below the hooks, which must run in every render, with or without an
  // active tab.
  if (!active) return null
  // With an image store, the generation tab keeps to the family of the current model. Any other
  // tab takes its first model, but only if it is not open already, so a click on the active tab
  // does not undo a choice. A tab without models changes nothing.
  const open = (tab: ModelTab) => {
    if (image && tab.id === 'generation') updateModel?.(imageModelFor(image.settings))
    else if (tab !== active && tab.models[0]) updateModel?.(tab.models[0].value)
  }
  return (
    <div className="flex flex-col gap-2">
      {tabs.length > 1 && (
        <SegmentedControl
          raised
          label={copy('Model')}
          value={active.id}
          options={tabs.map(({ id, label }) => ({ value: id, label: copy(label) }))}
          onChange={(id) => tabs.filter((tab) => tab.id === id).forEach(open)}
          className="self-start"
        />
      )}
      <ModelSelect
        id={tabs.length > 1 ? `model-tabs-multi-${type}-${active.id}` : `model-tabs-single-${type}`}
        value={shownModel(active, model)}
        options={active.models}
        onChange={(value) => updateModel?.(value)}
      />
    </div>
  )
}

/** Whoever comes back to pictures keeps the family, and the references that were chosen for it. */
function imageModelFor(settings: ImageGenerationSettings): string {
  // A model that belongs to no known family falls back to flux. Chosen references call for the
  // family's edit model, since the choice here is between that and the one that works from text.
  const { textModel, editModel } = findImageFamily(settings.model) ?? flux
  return hasReferences(settings) ? editModel : textModel
}

interface ModelSelectProps {
  id: string
  value: string
  options: readonly ModelOption[]
  onChange: (model: string) => void
}

export function ModelSelect({ id, value, options, onChange }: ModelSelectProps) {
  const copy = useStudioCopy()
  // An empty list leaves out the whole select.
  if (options.length === 0) return null
  return (
    <PlainSelect id={id} aria-label={copy('Model')} value={value} options={options} onChange={onChange} />
  )
}
