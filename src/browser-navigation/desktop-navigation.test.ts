import { expect, test } from 'vitest'
import { desktopNavigation } from './desktop-navigation'

const external = (address: string) => ({ external: address })
const youtube = { social: 'https://studio.test/api/social/youtube/auth?client=desktop' }

test.each([
  [
    'https://studio.test/studio/universes?tab=all#top',
    { studio: 'tembrel-studio://app/studio/universes?tab=all#top' },
  ],
  ['https://studio.test/login', null],
  ['https://studio.test:8443/studio', null],
  ['tembrel-studio://app/api/social/youtube/auth', youtube],
  ['https://studio.test/api/social/youtube/auth', youtube],
  ['https://api.tembrel.example/api/social/youtube/auth', youtube],
  ['https://other.test/api/social/youtube/auth', null],
  ['tembrel-studio://app/api/social/youtube/auth?next=x', null],
  ['tembrel-studio://workspace/api/social/youtube/auth', null],
  ['https://checkout.stripe.com/pay/7#x', external('https://checkout.stripe.com/pay/7#x')],
  ['https://checkout.stripe.com:8443/pay/7', null],
  ['http://checkout.stripe.com/pay/7', null],
  ['https://user:word@checkout.stripe.com/', null],
  ['https://stripe.com.example.org/', null],
  ['mailto:support@tembrel.example?subject=Help', external('mailto:support@tembrel.example?subject=Help')],
  ['mailto:support@tembrel.example?subject=Help&body=x', null],
  ['mailto:support@tembrel.example,other@example.org', null],
  ['mailto:other@example.org', null],
  ['file:///etc/passwd', null],
  ['javascript:alert(1)', null],
  ['not an address', null],
])('%s leads to %o', (address, target) =>
  expect(desktopNavigation(address, 'https://studio.test')).toEqual(target),
)
