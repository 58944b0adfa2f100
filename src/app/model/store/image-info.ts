import { Data } from '../data';

/** A picture with its size. */
export class ImageInfo extends Data {
  url?: string;
  width = 0;
  height = 0;
}
