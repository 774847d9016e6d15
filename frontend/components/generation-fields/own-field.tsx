/*
 * Renders the component that belongs to a field's name.
 */
import type { ComponentType } from 'react'
import type { OwnFieldName } from '@/frontend/lib/generation-fields/generation-field'
import { GptImageSizeField } from './gpt-image-size-field'
import { HunyuanViewsField } from './hunyuan-views-field'

/**
 * The Record type makes the compiler demand a component for each name, so the lookup needs no
 * fallback.
 */
const components: Record<OwnFieldName, ComponentType> = {
  'gpt-image-size': GptImageSizeField,
  'hunyuan-views': HunyuanViewsField,
}

export function OwnField({ name }: { name: OwnFieldName }) {
  const Field = components[name]
  return <Field />
}
