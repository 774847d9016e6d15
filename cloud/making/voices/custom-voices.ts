/*
 * Lists, adds, renames and removes a person's saved voices. Each route that changes something does
 * so first and then reads the whole list again, so the client can replace what it holds with any
 * answer. Adding and renaming share one set of field rules.
 */
import { type Call, type Family, type FieldRules, shownRecord } from '@/cloud/requests/family'
import { acceptedFields, newRecordFields } from '@/cloud/requests/sent-fields'
import { type CustomVoice, resolveCustomVoiceProvider } from '@/frontend/lib/making/voices/custom-voices'

const fieldRules: FieldRules<CustomVoice> = {
  required: { name: 'Give the voice a name.', voice_id: 'Enter the voice’s ID.' },
  defaults: { name: '', voice_id: '', provider: '', preview_url: '' },
}

/** A person's saved voices, newest first, so that one that was just added is seen. Every answer holds all of them. */
const allVoices = ({ store }: Call) => ({
  customVoices: store.all('customVoice').map(shownRecord).toReversed(),
})

export const customVoices: Family<CustomVoice> = {
  kind: 'customVoice',
  path: '/user/custom-voices',
  offers: [],
  routes: [
    { method: 'GET', path: '/user/custom-voices', run: allVoices },
    {
      method: 'POST',
      path: '/user/custom-voices',
      run(call) {
        const voice = newRecordFields(call.body, fieldRules) as { voice_id: string; provider: string }
        // The resolved provider stands after the spread, so it replaces whatever provider was
        // sent.
        call.store.create('customVoice', { ...voice, provider: resolveCustomVoiceProvider(voice) })
        return allVoices(call)
      },
    },
    {
      method: 'PUT',
      path: '/user/custom-voices/:customVoice',
      run(call) {
        // Nothing but the name is passed on: a voice ID or provider in the body has no effect, and
        // the saved voice goes on meaning the same sound.
        call.store.change(call.record, acceptedFields({ name: call.body.name }, fieldRules))
        return allVoices(call)
      },
    },
    {
      method: 'DELETE',
      path: '/user/custom-voices/:customVoice',
      run(call) {
        call.store.remove(call.record)
        return allVoices(call)
      },
    },
  ],
}
