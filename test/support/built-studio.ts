export { buildStudio as setup } from '@/scripts/build-studio'
