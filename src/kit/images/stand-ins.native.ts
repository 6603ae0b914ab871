export { default as loadingPicture } from './loading.png';
export { default as notFoundPicture } from './not-found.png';
