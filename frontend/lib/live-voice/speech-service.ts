/*
 * Opens a live talk in two steps. `mintSession` asks the Studio's service for a key and for the
 * address that takes calls, and `offerCall` then sends the connection offer there with that key.
 * The answer to the first step is read field by field, since its shape isn't certain, and without
 * a key there is no session.
 */
import { realtimeSpeechHost } from '@/settings/addresses'
import { exchange } from '../api/exchange'
import { text } from '../language/text'
import { isRecord } from '../values/json-record'
import type { RealtimeVoiceSessionOptions } from './voice-options'

/** What the service allows for one talk. */
export interface RealtimeSession {
  key: string
  /** Where the offer goes. */
  callsAddress: string
  /**
   * True only together with a filled `minimaxVoiceId`.
   */
  useCustomVoice: boolean
  minimaxVoiceId: string
}

const usualCallsAddress = `https://${realtimeSpeechHost}/v1/realtime/calls`

export async function mintSession(
  { mode, conversationId, universeId, characterId, voice }: RealtimeVoiceSessionOptions,
  signal: AbortSignal,
): Promise<RealtimeSession> {
  // The mode chooses the endpoint, and a chosen `voice` is sent only in `ravo` mode.
  const isRavo = mode === 'ravo'
  const answer = await exchange(`/api${isRavo ? '/agent' : '/ai/chat'}/realtime/session`, {
    method: 'POST',
    signal,
    body: { conversationId, universeId, characterId, ...(isRavo && voice && { voice }) },
  })
  if (answer.status === 402) throw new Error(text('Insufficient credits for voice mode'))
  // A service beside the Studio may lack what hearing takes.
  if (answer.status === 501) throw new Error(text('This service can’t hear anybody on this computer.'))
  // The two statuses above have messages of their own and must be asked about before this general
  // case.
  if (!answer.ok) throw new Error(`Failed to mint realtime session (${answer.status})`)
  const body: unknown = await answer.json()
  return readSession(isRecord(body) ? body : {}, location.origin)
}

export function readSession(body: Record<string, unknown>, origin: string): RealtimeSession {
  const secret = body.client_secret
  // The key may be `value`, `client_secret` itself or the `value` within it; the first filled
  // string is taken.
  const key = [body.value, secret, isRecord(secret) && secret.value].find(isFilled)
  if (!key) throw new Error(text('Realtime session response missing ephemeral key'))
  const minimaxVoiceId = isFilled(body.minimaxVoiceId) ? body.minimaxVoiceId : ''
  return {
    key,
    callsAddress: callsAddressOf(body.calls_path, origin),
    useCustomVoice: body.useCustomVoice === true && minimaxVoiceId !== '',
    minimaxVoiceId,
  }
}

const isFilled = (value: unknown): value is string => typeof value === 'string' && value !== ''

/** A service may take calls itself. Nothing that it names may lead them to a third place. */
function callsAddressOf(path: unknown, origin: string): string {
  // A missing or unreadable path means the usual address.
  if (!isFilled(path) || !URL.canParse(path, origin)) return usualCallsAddress
  const address = new URL(path, origin)
  // Origins are compared after resolving, because a path can name another host: `/calls` stays
  // with `origin`, while `//other/calls` leaves it and is replaced by the usual address.
  return address.origin === origin ? address.href : usualCallsAddress
}

/** Offers a connection, and gives the answer to it. */
export async function offerCall(
  { key, callsAddress }: RealtimeSession,
  offer: string,
  signal: AbortSignal,
): Promise<string> {
  // The closing slash matters: without it, a longer host name that merely begins with this origin
  // would pass as the person's own.
  const isOwn = callsAddress.startsWith(`${location.origin}/`)
  const answer = await exchange(callsAddress, {
    method: 'POST',
    signal,
    // The person's session is for their own service alone.
    credentials: isOwn ? 'include' : 'omit',
    headers: { Authorization: `Bearer ${key}`, 'Content-Type': 'application/sdp' },
    body: offer,
  })
  // Read before the status is looked at, since a failure quotes the first 200 characters.
  const body = await answer.text()
  if (!answer.ok) throw new Error(`Realtime SDP exchange failed (${answer.status}): ${body.slice(0, 200)}`)
  return body
}
