/*
 * Renders the shared entity creation page for a new character.
 */
import { EntityCreatePage } from '@/frontend/components/worlds/world-building/entity-create-page'

export const CharacterCreatePage = () => <EntityCreatePage kind="character" />
