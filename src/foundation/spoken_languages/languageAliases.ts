/** Further words that find a language in a search: its country and its Vietnamese names. */
export const languageAliases: ReadonlyMap<string, string> = new Map([
  ['en', 'english anh tieng anh tiếng anh us uk america my anh quốc'],
  ['ja', 'japanese japan nhat nhật tieng nhat tiếng nhật nihon nippon'],
  ['vi', 'vietnamese vietnam viet nam việt nam tieng viet tiếng việt'],
  ['zh', 'chinese china trung quoc trung quốc tieng trung tiếng trung'],
  ['ko', 'korean korea han quoc hàn quốc tieng han tiếng hàn'],
  ['fr', 'french france phap pháp tieng phap tiếng pháp'],
  ['de', 'german germany duc đức tieng duc tiếng đức'],
  ['es', 'spanish spain tay ban nha tây ban nha'],
  ['it', 'italian italy y ý'],
  ['pt', 'portuguese portugal bo dao nha bồ đào nha'],
  ['th', 'thai thailand thai lan thái lan'],
  ['id', 'indonesian indonesia indo'],
  ['ms', 'malay malaysia ma lai'],
  ['ru', 'russian russia nga'],
  ['ar', 'arabic arab a rap ả rập'],
  ['hi', 'hindi india an do ấn độ'],
]);
