/*
 * Lets a person pick a trained style for a clip, or give the address of a style file. Both fields
 * work on one setting, `h3LoraUrl`: the select is worked out from it on each read, so no second
 * setting has to be kept in step with the address.
 */
import { text } from '@/frontend/lib/language/text'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import { findLoraPresetByUrl, MINIMAX_H3_LORA_PRESETS } from '@/frontend/lib/making/models/minimax-h3'
import type { FieldBlock } from './generation-field'

const ownStyle = 'custom'

/** A ready style fills in the address of its file; any other file is a style of one's own. */
export const loraStyle: FieldBlock<VideoSettingsStore> = {
  key: 'lora-style',
  section: 'controls',
  // Goes by the ending of the model's name, so another model whose name ends in `/lora` gets this
  // block too.
  shows: ({ model }) => model.endsWith('/lora'),
  fields: [
    {
      key: 'lora-style',
      label: text('LoRA style'),
      hint: text('Use a trained style for this clip. For ordinary generation, choose H3 Max Turbo.'),
      isRequired: true,
      control: {
        kind: 'choice',
        placeholder: text('Choose a style'),
        options: [
          ...MINIMAX_H3_LORA_PRESETS.map(({ url, label }) => ({ value: url, label })),
          { value: ownStyle, label: text('Custom style') },
        ],
        // A preset's address selects that preset, any other text selects `custom`, and a blank
        // address, spaces included, selects none of the options.
        read: ({ h3LoraUrl }) => findLoraPresetByUrl(h3LoraUrl)?.url ?? (h3LoraUrl.trim() ? ownStyle : ''),
        write: ({ updateH3LoraUrl, updateH3LoraScale }, url: string) => {
          const preset = findLoraPresetByUrl(url)
          if (!preset) return
          // Address and scale are set together, since each preset carries its own scale. The file
          // field below is tied to the address alone.
          updateH3LoraUrl(preset.url)
          updateH3LoraScale(preset.scale)
        },
      },
    },
    {
      key: 'lora-file',
      label: text('Style file'),
      control: {
        kind: 'words',
        name: text('LoRA style URL'),
        placeholder: 'https://example.com/style.safetensors',
        setting: 'h3LoraUrl',
      },
    },
  ],
}
