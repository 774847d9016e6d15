/*
 * Binds the shared entity mutations to items. Deleting and adding an image take the item's id as
 * `itemId`, updating as `id`.
 */
import {
  useAddStudioEntityImage,
  useCreateStudioEntity,
  useDeleteStudioEntity,
  useUpdateStudioEntity,
} from './use-studio-entity-mutations'

export const useCreateItem = () => useCreateStudioEntity('item')
export const useUpdateItem = () => useUpdateStudioEntity('item')
export const useDeleteItem = () => useDeleteStudioEntity('item', 'itemId')
export const useAddItemImage = () => useAddStudioEntityImage('item', 'itemId')
