/*
 * Binds the shared entity mutations to places. Deleting and adding an image take the place's id as
 * `placeId`, updating as `id`.
 */
import {
  useAddStudioEntityImage,
  useCreateStudioEntity,
  useDeleteStudioEntity,
  useUpdateStudioEntity,
} from './use-studio-entity-mutations'

export const useCreatePlace = () => useCreateStudioEntity('place')
export const useUpdatePlace = () => useUpdateStudioEntity('place')
export const useDeletePlace = () => useDeleteStudioEntity('place', 'placeId')
export const useAddPlaceImage = () => useAddStudioEntityImage('place', 'placeId')
