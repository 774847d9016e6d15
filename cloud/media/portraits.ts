import type { EntityMediaRecord } from '@/frontend/lib/records/entity-records'
import type { StoredRecord } from '../records/store'

/**
 * By which pictures scenes and shots know an entity. Who was given no portrait is shown by the first picture of the
 * gallery, as on the entity's own page.
 */
export function portraitsOf({ fields }: Pick<StoredRecord, 'fields'>) {
  const { reference_image, profile_image, gallery_images } = fields as unknown as EntityMediaRecord
  return {
    reference_image: reference_image || undefined,
    profile_image: profile_image || gallery_images?.find(Boolean) || '',
  }
}
