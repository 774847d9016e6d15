import { removeProviderMentions } from '@/frontend/lib/making/generations/model-names'
import { isRecord } from '@/frontend/lib/values/json-record'
import { cleanToolText, stripMediaFieldLines } from '../texts/clean-tool-text'
import {
  collectDataMediaUrls,
  dedupeMediaUrls,
  findTextMediaUrls,
  isPictureAddress,
} from '../texts/media-addresses'
import type { AgentAction, LiveStep } from './agent-records'
import { mediumOf } from './reply-media'

/** A step as it is shown, whether it is still being done or was done long ago. */
export interface StepItem extends Pick<
  LiveStep,
  'status' | 'type' | 'entity' | 'label' | 'message' | 'success' | 'data'
> {
  /** Unique among the steps of a reply. */
  key: string
}

const isLive = (item: LiveStep | AgentAction): item is LiveStep => 'status' in item

export function toStepItems(items: readonly (LiveStep | AgentAction)[]): StepItem[] {
  return items.map((item, at) => {
    const { type, entity, message, data } = item
    if (isLive(item)) {
      const { index, label, status, success } = item
      return { key: `live-${index}-${label}-${at}`, status, type, entity, label, message, success, data }
    }
    const success = actionSucceeded(item)
    const status = success ? 'done' : 'failed'
    const label = actionStepLabel(item)
    return { key: `action-${type}-${entity}-${at}`, status, type, entity, label, message, success, data }
  })
}

export function actionSucceeded({ success, message }: Pick<AgentAction, 'success' | 'message'>): boolean {
  return success ?? !message?.startsWith('⚠️')
}

const verbs: Partial<Record<string, string>> = {
  create: 'Created',
  update: 'Updated',
  delete: 'Deleted',
  generate: 'Generated',
}

/** What a step has done, in the assistant's own language. */
export function actionStepLabel({ type, entity, message }: AgentAction): string {
  return readableMessage(message) || `${verbs[type] ?? type} ${entity}`
}

function readableMessage(message = ''): string {
  const said = message.replace(/^✅\s*/u, '').replace(/^⚠️\s*/u, '')
  return removeProviderMentions(cleanToolText(stripMediaFieldLines(said)))
}

/** What a step says beside its title. */
export function stepText({ message }: StepItem, title: string): string {
  const said = readableMessage(message)
  return said === title ? '' : said
}

export function stepTitle({ status, type, entity, label, message }: StepItem): string {
  const isTold = status !== 'running' && message
  return removeProviderMentions(isTold ? actionStepLabel({ type, entity, message }) : label)
}

export function stepImageUrls(data: unknown, message = ''): string[] {
  return dedupeMediaUrls([...collectDataMediaUrls(data), ...findTextMediaUrls(message)]).filter(
    isPictureAddress,
  )
}

const withImages = ['generate', 'get', 'list', 'update', 'create']

/** Whether a step shows pictures. What clips, sounds and models were made from isn't what was made. */
export function stepShowsImages({ type, entity, data, message }: StepItem): boolean {
  const isOfPictures = type === 'generate' ? mediumOf(entity, data) === 'image' : withImages.includes(type)
  return isOfPictures && stepImageUrls(data, message).length > 0
}

/** Shown as pictures, or of use to the assistant alone. */
const hiddenDetails =
  'url urls result_url result_urls image_url image_urls profile_image profileImage reference_image referenceImage ' +
  'gallery_images galleryImages id pages layers'
const hiddenNames = new Set(hiddenDetails.split(' '))

/** What a step has returned, or nothing when all of it is shown elsewhere. */
export function stepDetails(data: unknown): unknown {
  if (!isRecord(data)) return data ?? undefined
  const shown = Object.entries(data).filter(([name]) => !hiddenNames.has(name))
  return shown.length > 0 ? Object.fromEntries(shown) : undefined
}

/** Whether an item only tells what is waited for. */
export function isStatusStep({ type, entity, label }: StepItem): boolean {
  return !type && !entity && /^(?:Thinking|Waiting|Finishing|Reviewing)/.test(label)
}

export interface StepsState {
  isActive: boolean
  failures: number
  /** Nothing but a line that tells what is waited for. */
  isStatus: boolean
  /** Sums the steps up, in the assistant's own language. */
  header: string
}

export function stepsState(items: readonly StepItem[], isLiveReply: boolean): StepsState {
  const running = items.filter(({ status }) => status === 'running').length
  const failures = items.filter(({ status, success }) => status === 'failed' || success === false).length
  const isActive = isLiveReply || running > 0
  const [first] = items
  const isStatus = items.length === 1 && first !== undefined && isStatusStep(first)
  const counted = `${items.length} ${items.length === 1 ? 'step' : 'steps'}`
  const header = () => {
    if (!isActive) return failures > 0 ? `${counted} · ${failures} need attention` : counted
    if (running > 1) return `Working · ${running} active`
    if (isStatus) return first.label.replace(/(?:…|\.{3})$/, '')
    return items.some(({ label }) => label.startsWith('Thinking')) ? 'Thinking' : 'Working'
  }
  return { isActive, failures, isStatus, header: header() }
}
