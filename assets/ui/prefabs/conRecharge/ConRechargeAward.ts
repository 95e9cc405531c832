export { default } from '../common/RewardItem';
