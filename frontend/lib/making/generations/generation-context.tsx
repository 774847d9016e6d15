import { createContext, type ReactNode, useContext, useMemo, useState } from 'react'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { browsingRights } from './browsing-rights'
import type { GenerationSceneData } from './generation-scene-data'

/** What the check of a prompt's words answers. */
export interface NsfwCheckResult {
  is_nsfw: boolean
  /** From 0 to 1. */
  confidence: number
  offendingSentences?: string[]
  message: string
}

/** What the owner of a form shares with all its fields and pickers. */
export interface GenerationForm {
  /** image, video, audio, upscale or text; some owners name the kind of text. */
  type: string
  template: string
  setTemplateAction: (text: string) => void
  quickPromptTemplate?: string
  setQuickPromptTemplate?: (text: string) => void
  /** What the result is for: character, place, item, scene, project, movie, book, universe, finalCut, inbox, user. */
  entityType?: string
  entityId?: string
  universeId?: string
  projectId?: string
  purpose?: string
  selectedGenre?: string
  context?: string
  sceneData?: GenerationSceneData
  /** US dollars; 0 when there is no estimate. */
  estimatedCost: number
  formattedCost: string
  isValid: boolean
  /** The one that blocks stands first. */
  validationErrors: string[]
  isGenerating: boolean
  setIsGeneratingAction: (isGenerating: boolean) => void
  error: string | null
  setErrorAction: (error: string | null) => void
  nsfwWarning: NsfwCheckResult | null
  setNsfwWarningAction: (warning: NsfwCheckResult | null) => void
  /** The tab of models that the form must stay on. */
  lockedTabId?: string
  voiceLibraryOnly?: boolean
  collectionName?: string
  collectionMembers?: MediaAsset[]
  universeImageBrowserMode?: string
}

/** Four pickers open over a form. The target names the field that the next pick is for; it outlives the closing. */
interface BrowserStates {
  imageBrowserOpen: boolean
  imageBrowserTarget: string
  universeImageBrowserOpen: boolean
  universeImageBrowserTarget: string
  videoBrowserOpen: boolean
  videoBrowserTarget: string
  audioBrowserOpen: boolean
  audioBrowserTarget: string
}

interface BrowserActions {
  setImageBrowserOpen: (isOpen: boolean) => void
  setImageBrowserTarget: (target: string) => void
  openImageBrowser: (target: string) => void
  setUniverseImageBrowserOpen: (isOpen: boolean) => void
  setUniverseImageBrowserTarget: (target: string) => void
  openUniverseImageBrowser: (target: string) => void
  setVideoBrowserOpen: (isOpen: boolean) => void
  setVideoBrowserTarget: (target: string) => void
  openVideoBrowser: (target?: string) => void
  setAudioBrowserOpen: (isOpen: boolean) => void
  setAudioBrowserTarget: (target: string) => void
  openAudioBrowser: (target?: string) => void
}

export interface GenerationContextValue extends GenerationForm, BrowserStates, BrowserActions {
  canBrowseEntityImages: () => boolean
  canBrowseUniverseImages: () => boolean
  canBrowseEntityAudios: () => boolean
  canBrowseEntityVideos: () => boolean
  canBrowseCollectionMedia: () => boolean
}

const GenerationContext = createContext<GenerationContextValue | null>(null)

export function GenerationProvider({ children, ...form }: GenerationForm & { children: ReactNode }) {
  const [browsers, setBrowsers] = useState<BrowserStates>({
    imageBrowserOpen: false,
    imageBrowserTarget: 'input',
    universeImageBrowserOpen: false,
    universeImageBrowserTarget: 'input',
    videoBrowserOpen: false,
    videoBrowserTarget: '',
    audioBrowserOpen: false,
    audioBrowserTarget: 'song',
  })
  const [actions] = useState(() =>
    browserActions((changes) => setBrowsers((current) => ({ ...current, ...changes }))),
  )
  // The owner builds its form anew on each render; the fields should follow only what has changed.
  const stableForm = useSameWhileEqual(form)
  const value = useMemo(
    () => ({
      universeImageBrowserMode: 'all',
      ...withoutUndefined(stableForm),
      ...browsers,
      ...actions,
      ...browsingRights(stableForm),
    }),
    [stableForm, browsers, actions],
  )
  return <GenerationContext value={value}>{children}</GenerationContext>
}

/** For fields that also stand outside of a generation's form. */
export const useOptionalGenerationContext = () => useContext(GenerationContext)

export function useGenerationContext(): GenerationContextValue {
  const value = useContext(GenerationContext)
  if (!value) throw new Error('useGenerationContext must be used within a GenerationProvider')
  return value
}

function browserActions(change: (changes: Partial<BrowserStates>) => void): BrowserActions {
  return {
    setImageBrowserOpen: (imageBrowserOpen) => change({ imageBrowserOpen }),
    setImageBrowserTarget: (imageBrowserTarget) => change({ imageBrowserTarget }),
    openImageBrowser: (imageBrowserTarget) => change({ imageBrowserTarget, imageBrowserOpen: true }),
    setUniverseImageBrowserOpen: (universeImageBrowserOpen) => change({ universeImageBrowserOpen }),
    setUniverseImageBrowserTarget: (universeImageBrowserTarget) => change({ universeImageBrowserTarget }),
    openUniverseImageBrowser: (universeImageBrowserTarget) =>
      change({ universeImageBrowserTarget, universeImageBrowserOpen: true }),
    setVideoBrowserOpen: (videoBrowserOpen) => change({ videoBrowserOpen }),
    setVideoBrowserTarget: (videoBrowserTarget) => change({ videoBrowserTarget }),
    openVideoBrowser: (videoBrowserTarget = '') => change({ videoBrowserTarget, videoBrowserOpen: true }),
    setAudioBrowserOpen: (audioBrowserOpen) => change({ audioBrowserOpen }),
    setAudioBrowserTarget: (audioBrowserTarget) => change({ audioBrowserTarget }),
    openAudioBrowser: (audioBrowserTarget = 'song') => change({ audioBrowserTarget, audioBrowserOpen: true }),
  }
}

function useSameWhileEqual<Value extends object>(value: Value): Value {
  const [kept, setKept] = useState(value)
  const fields = new Set([...Object.keys(kept), ...Object.keys(value)])
  if ([...fields].every((field) => Object.is(Reflect.get(kept, field), Reflect.get(value, field))))
    return kept
  setKept(value)
  return value
}

function withoutUndefined<Value extends object>(value: Value): Value {
  return Object.fromEntries(Object.entries(value).filter(([, entry]) => entry !== undefined)) as Value
}
