import type { EntityMediaRecord } from '@/frontend/lib/records/entity-records'

export interface EntityPickerChoice {
  name: string
  /** Empty where the record has no picture. */
  imageUrl: string
}

type Address = string | null | undefined

const first = (...addresses: readonly Address[]) =>
  addresses.map((address) => address?.trim()).find(Boolean) ?? ''

/** Models are shown what tells most of a subject. */
export function toEntityPickerChoice(entity: EntityMediaRecord & { name: string }): EntityPickerChoice {
  const { name, reference_image, profile_image, gallery_images } = entity
  return { name, imageUrl: first(reference_image, profile_image, ...(gallery_images ?? [])) }
}

/** People know a record by its profile. */
export const entityPickerThumbnailUrl = (entity: EntityMediaRecord) =>
  first(entity.profile_image, ...(entity.gallery_images ?? []), entity.reference_image)
