import { EntityCreatePage } from '@/frontend/components/world-building/entity-create-page'

export const CharacterCreatePage = () => <EntityCreatePage kind="character" />
