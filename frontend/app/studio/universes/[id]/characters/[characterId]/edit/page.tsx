/*
 * Renders the shared entity edit page for a character.
 */
import { EntityEditPage } from '@/frontend/components/world-building/entity-edit-page'

export const CharacterEditPage = () => <EntityEditPage kind="character" />
