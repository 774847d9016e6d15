import type { Family, RouteGroup } from '../records/family'
import { characters } from './characters'
import { universes } from './universes'

/** All that the service answers under `/api`, beside sign-in and files. */
export const families: readonly (Family | RouteGroup)[] = [universes, characters]
