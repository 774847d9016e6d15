/*
 * Gathers the phrases of all seven languages by code; the Record type won't compile if one is
 * missing.
 */
import type { LanguageCode } from '@/frontend/lib/language/languages'
import { de } from './de'
import { en } from './en'
import { es } from './es'
import { fr } from './fr'
import { it } from './it'
import { ja } from './ja'
import type { Phrasebook } from './phrasebook'
import { pt } from './pt'

export const phrasebooks: Record<LanguageCode, Phrasebook> = { de, en, es, fr, it, ja, pt }
