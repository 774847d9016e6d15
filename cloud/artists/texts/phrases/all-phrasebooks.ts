import type { LanguageCode } from '@/frontend/lib/language/languages'
import { de } from './de'
import { en } from './en'
import { es } from './es'
import { fr } from './fr'
import { it } from './it'
import { ja } from './ja'
import { pt } from './pt'
import type { Phrasebook } from './phrasebook'

export const phrasebooks: Record<LanguageCode, Phrasebook> = { de, en, es, fr, it, ja, pt }
