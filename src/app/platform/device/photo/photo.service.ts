import { Injectable } from '@angular/core';

/** The texts of the choice between the camera and the library, translated. */
export interface PhotoRequest {
  header: string;
  cancel: string;
  fromPhoto: string;
  takePicture: string;
}

export interface Photo {
  /** Absent when no picture was chosen. */
  dataUrl?: string;
}

/** The photo role where no picture can be had. At run time this is a `NativePhotoService`. */
@Injectable({ providedIn: 'root' })
export class PhotoService {
  isAvailable(): boolean {
    return false;
  }

  getPhoto(request: PhotoRequest): Promise<Photo>;
  async getPhoto(): Promise<Photo> {
    return {};
  }
}
