/*
 * The form for what is published with a film: title, description, hashtags and audience. It keeps
 * no state; every field reads from postData and reports a partial change for the caller to merge.
 * The platform sets the length limits, the caption hint and which audience section appears. Both
 * audience sections end in the same generic select, which keeps the chosen value typed to the
 * options of its platform.
 */
import { type ReactNode, useId } from 'react'
import { Input } from '@/frontend/components/ui/input'
import { Label } from '@/frontend/components/ui/label'
import { NumberBox } from '@/frontend/components/ui/number-box'
import { PlainSelect } from '@/frontend/components/ui/plain-select'
import { Textarea } from '@/frontend/components/ui/textarea'
import { platformNames, type SharePostData, shareFieldLimits } from '@/frontend/lib/films/sharing/share-form'
import type { SocialPlatform } from '@/frontend/lib/films/sharing/social-post'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { typedWhole } from '@/frontend/lib/values/typed-numbers'

interface ShareFieldsProps {
  platform: SocialPlatform
  postData: SharePostData
  /**
   * Gets only the edited field, such as { title }, so the caller must merge it into the rest of
   * the post.
   */
  onChange: (changes: Partial<SharePostData>) => void
}

/** What stands beside a published film, and who may watch it. */
export function ShareFields({ platform, postData, onChange }: ShareFieldsProps) {
  const copy = useStudioCopy()
  // Limits differ by platform, so a text that fits one may be over the limit of the other after a
  // switch.
  const limits = shareFieldLimits[platform]
  const caption =
    platform === 'tiktok' ? text('Write your TikTok caption') : text('Tell viewers about this video')
  return (
    <>
      <section className="flex flex-col gap-4">
        <div>
          <h3 className="text-ui-13 font-medium">{copy('Post details')}</h3>
          <p className="text-ui-12 text-ink-2">
            {copy('Set how this cut will appear on {0}.', platformNames[platform])}
          </p>
        </div>
        <CountedField label={copy('Title')} value={postData.title} limit={limits.title}>
          {(field) => (
            <Input
              {...field}
              placeholder={copy('Give your video a title')}
              onChange={({ target }) => onChange({ title: target.value })}
            />
          )}
        </CountedField>
        <CountedField label={copy('Description')} value={postData.description} limit={limits.description}>
          {(field) => (
            <Textarea
              {...field}
              rows={5}
              placeholder={copy(caption)}
              onChange={({ target }) => onChange({ description: target.value })}
            />
          )}
        </CountedField>
        <CountedField label={copy('Hashtags')} value={postData.hashtags} limit={limits.hashtags}>
          {(field) => (
            <Input
              {...field}
              placeholder="#tembrel #creator"
              onChange={({ target }) => onChange({ hashtags: target.value })}
            />
          )}
        </CountedField>
      </section>
      {platform === 'youtube' ? (
        <YouTubeAudience postData={postData} onChange={onChange} />
      ) : (
        <TikTokAudience postData={postData} onChange={onChange} />
      )}
    </>
  )
}

/**
 * Puts a label and a counter around a control that the caller renders. The id, value and limit are
 * handed to that control as one object to spread, so label, counter and input cannot drift apart.
 */
function CountedField({
  label,
  value,
  limit,
  children,
}: {
  label: string
  value: string
  limit: number
  children: (field: { id: string; value: string; maxLength: number }) => ReactNode
}) {
  // Joins the label to whatever control the children render; it works only if they spread the
  // field they are given.
  const id = useId()
  // The counter uses value.length, which counts UTF-16 units just as maxLength does, so an emoji
  // can take two. maxLength only holds back typing: a longer text set by the program stays whole,
  // and the counter then shows something like 120/100.
  return (
    <div className="flex flex-col gap-2">
      <div className="flex items-baseline justify-between">
        <Label htmlFor={id}>{label}</Label>
        <span className="text-ui-11 text-ink-2 tabular-nums">
          {value.length}/{limit}
        </span>
      </div>
      {children({ id, value, maxLength: limit })}
    </div>
  )
}

/**
 * The sections below are each bound to one platform, so they are not told which it is.
 */
type AudienceProps = Omit<ShareFieldsProps, 'platform'>

/**
 * Writes privacy, while the TikTok section writes privacy_level. As the two are separate fields of
 * the post, choosing one leaves the other as it was.
 */
function YouTubeAudience({ postData, onChange }: AudienceProps) {
  return (
    <Audience
      help={text('Choose your YouTube visibility before sharing.')}
      label={text('YouTube visibility')}
      options={{ public: text('Public'), unlisted: text('Unlisted'), private: text('Private') }}
      value={postData.privacy}
      onChange={(privacy) => onChange({ privacy })}
    />
  )
}

/**
 * Adds the cover moment to the audience choice. The option keys are the values stored in the post,
 * so they must stay exactly as spelt; only their labels are for reading.
 */
function TikTokAudience({ postData, onChange }: AudienceProps) {
  const copy = useStudioCopy()
  // Needed because the number box sits outside CountedField, which makes an id for its own
  // control. Its value is stored as a number in milliseconds, so 1500 means one and a half
  // seconds. It is turned into a string for the box, and a negative entry is raised to 0 on the
  // way back.
  const coverId = useId()
  return (
    <>
      <Audience
        help={text('Choose who can view this TikTok.')}
        label={text('TikTok privacy level')}
        options={{
          PUBLIC_TO_EVERYONE: text('Public'),
          MUTUAL_FOLLOW_FRIENDS: text('Mutual followers'),
          FOLLOWER_OF_CREATOR: text('Followers'),
          SELF_ONLY: text('Only me'),
        }}
        value={postData.privacy_level}
        onChange={(level) => onChange({ privacy_level: level })}
      />
      <div className="flex flex-col gap-2">
        <Label htmlFor={coverId}>{copy('Cover timestamp (ms)')}</Label>
        <NumberBox
          id={coverId}
          min={0}
          step={1}
          value={String(postData.video_cover_timestamp_ms)}
          onType={(typed) => onChange({ video_cover_timestamp_ms: Math.max(0, typedWhole(typed, 0)) })}
        />
        <p className="text-ui-12 text-ink-2">{copy('Select the moment to use as the TikTok cover image.')}</p>
      </div>
    </>
  )
}

/**
 * Value is inferred from the caller, so options must have a label for each allowed value and
 * onChange gives back one of those, not just any string. Help, label and option names arrive
 * untranslated and go through copy here; callers should not do that themselves.
 */
function Audience<Value extends string>({
  help,
  label,
  options,
  value,
  onChange,
}: {
  help: string
  label: string
  options: Record<Value, string>
  value: Value
  onChange: (value: Value) => void
}) {
  // Object.entries lists the options in the order they are written, so that order is what the
  // select shows. It types the keys as plain strings, which is why each is cast back to Value.
  const copy = useStudioCopy()
  return (
    <section className="flex flex-col gap-2">
      <div>
        <h3 className="text-ui-13 font-medium">{copy('Who can watch')}</h3>
        <p className="text-ui-12 text-ink-2">{copy(help)}</p>
      </div>
      <PlainSelect
        aria-label={copy(label)}
        value={value}
        options={Object.entries<string>(options).map(([option, name]) => ({
          value: option as Value,
          label: copy(name),
        }))}
        onChange={onChange}
      />
    </section>
  )
}
