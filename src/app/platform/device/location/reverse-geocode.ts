import { BUILD_SETTINGS } from '../../../util/build-settings';

interface GeocodingContext {
  gmapKey?: string;
  userLang?: string;
}

interface GeocodingAnswer {
  status: string;
  error_message?: string;
  results?: { address_components?: { types: string[]; long_name?: string }[] }[];
}

/** The parts of an address that make a name for a place, best first. */
const NAMING_PARTS = ['route', 'street_number', 'political'];

/** The name of the street or place at a position, or null. Never rejects. */
export async function reverseGeocode(
  latitude: number | null | undefined,
  longitude: number | null | undefined,
  context: GeocodingContext | null | undefined,
): Promise<string | null> {
  if (!latitude || !longitude || !context?.gmapKey) return null;
  const query = new URLSearchParams({ latlng: `${latitude},${longitude}`, key: context.gmapKey });
  if (context.userLang) query.set('language', context.userLang);
  try {
    const response = await fetch(`${BUILD_SETTINGS.geocodingUrl}?${query}`);
    const { status, results, error_message }: GeocodingAnswer = await response.json();
    if (status !== 'OK') {
      console.warn('reverseGeocode failed:', status, error_message);
      return null;
    }
    const parts = results?.[0]?.address_components ?? [];
    const [best] = NAMING_PARTS.flatMap((type) =>
      parts.filter(({ types }) => types.includes(type)),
    );
    return best?.long_name ?? null;
  } catch (error) {
    console.error('reverseGeocode error:', error);
    return null;
  }
}
