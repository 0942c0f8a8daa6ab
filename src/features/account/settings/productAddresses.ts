import { SITE_URL } from '@/service/addresses';

export const SUPPORT_EMAIL = 'support@kestova.app';
export const STAGING_ORIGIN = 'https://api.staging.kestova.app';

export const WEBSITE = { url: SITE_URL, name: SITE_URL.replace(/^https?:\/\/(www\.)?/, '') };
export const INSTAGRAM = { url: 'https://www.instagram.com/kestova.app', name: '@kestova.app' };
export const TIKTOK = { url: 'https://www.tiktok.com/@kestova.app', name: '@kestova.app' };
export const TERMS_URL = `${SITE_URL}/terms`;
