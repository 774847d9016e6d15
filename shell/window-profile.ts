import { mkdir, mkdtemp, rm, writeFile } from 'node:fs/promises'
import { join } from 'node:path'

const preferences = {
  browser: { custom_chrome_frame: false },
  net: { network_prediction_options: 2 },
  credentials_enable_service: false,
  profile: { password_manager_enabled: false },
  autofill: { profile_enabled: false, credit_card_enabled: false },
  translate: { enabled: false },
}

/** A private folder for what one window stores. Nothing of it outlives the window. */
export async function createWindowProfile(folder: string): Promise<string> {
  await mkdir(folder, { recursive: true, mode: 0o700 })
  const profile = await mkdtemp(join(folder, 'window-'))
  await mkdir(join(profile, 'Default'))
  await writeFile(join(profile, 'Default', 'Preferences'), JSON.stringify(preferences))
  return profile
}

/** The browser's last processes may still be writing when it has ended. */
export async function removeWindowProfile(profile: string): Promise<void> {
  await rm(profile, { recursive: true, force: true, maxRetries: 10, retryDelay: 100 })
}
