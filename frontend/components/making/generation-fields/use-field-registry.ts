import { allFields } from '@/frontend/lib/making/generation-fields/all-fields'
import { buildFieldRegistry } from '@/frontend/lib/making/generation-fields/field-registry'
import type { FieldForm } from '@/frontend/lib/making/generation-fields/generation-field'
import { useSettingsStores } from '@/frontend/lib/making/generation-settings/settings-providers'
import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { toFormType } from '@/frontend/lib/making/generations/settings-snapshot'
import { useVideoModelCapabilities } from '@/frontend/lib/making/models/use-video-model-capabilities'

/** What the fields of the surrounding form depend on. */
export function useFieldForm(): FieldForm {
  const { purpose, entityType } = useGenerationContext()
  const { data: capabilities } = useVideoModelCapabilities()
  return { purpose, entityType, capabilities }
}

/** The fields that the surrounding form shows now. Without the settings of its medium it has none. */
export function useFieldRegistry() {
  const { type } = useGenerationContext()
  const medium = toFormType(type)
  const store = useSettingsStores()[medium]
  const form = useFieldForm()
  const registry = buildFieldRegistry(store ? allFields[medium] : [], store?.settings ?? {}, form)
  return { registry, store, form }
}
