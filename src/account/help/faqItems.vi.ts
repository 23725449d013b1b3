/*
 * Holds the Vietnamese counterpart of the English list, entry for entry. Nothing links the two at
 * run time: useFaqSearch reads just the list of the chosen language, so search words must occur in
 * the Vietnamese text to be found. The tests hold the lists together by comparing the icons in
 * order and the line structure of the microphone answer. They don't compare wording, so a changed
 * statement in one language has to be carried over to the others by hand.
 */
import type { FaqItem } from './FaqItem';

/**
 * The tests reduce each line that isn't blank to a short sign and compare the signs with the
 * English ones. "## 530" stays whole, a device bullet becomes "- **Windows" or the like, and a
 * link becomes "- [". The closing heading has no number and leaves just "#", so its words are
 * free. The opening sentence would leave its first letter, which differs by language and is
 * dropped. So the system names at the start of the bullets stay untranslated, and a bullet added,
 * removed or moved here needs the same change in the other languages.
 */
const microphoneErrors = `Tìm phần có mã lỗi đang hiện trên thanh màu đỏ của cuộc họp. Sửa thiết bị hoặc quyền truy cập theo hướng dẫn ở đó, rồi quay lại cuộc họp và tiếp tục.

## 530 — Quyền thu âm bị từ chối

- **Windows — Chrome:** Chọn biểu tượng bên trái địa chỉ trang và cho phép micro. Sau đó mở Cài đặt Windows, Quyền riêng tư & bảo mật, Micrô, và cho phép ứng dụng trên máy tính sử dụng. Tải lại trang.
- **Windows — Firefox:** Chọn biểu tượng micro bị gạch bên trái địa chỉ trang và bỏ chặn. Kiểm tra Windows có cho ứng dụng trên máy tính dùng micro không, rồi tải lại trang và cho phép khi được hỏi.
- **macOS — Safari, Chrome:** Cho phép micro trong trình duyệt: với Safari ở Cài đặt, Trang web, Micrô; với Chrome ở biểu tượng bên trái địa chỉ trang. Sau đó mở Cài đặt hệ thống, Quyền riêng tư & Bảo mật, Micrô, và bật trình duyệt của bạn.
- **Android — Chrome, Firefox:** Mở Cài đặt của điện thoại, Ứng dụng, trình duyệt của bạn, Quyền, và cho phép micro. Sau đó cho phép trang này trong phần cài đặt trang web của trình duyệt.
- **iOS — Safari, Chrome:** Với Safari, mở menu trang cạnh địa chỉ, vào cài đặt trang web và cho phép micro. Với Chrome, mở Cài đặt của điện thoại, Chrome, và bật Micrô.

## 531 — Không tìm thấy thiết bị thu âm

- **Windows — Chrome, Firefox:** Kết nối micro hoặc tai nghe. Mở Cài đặt, Hệ thống, Âm thanh, kiểm tra thiết bị có trong mục Đầu vào và không bị tắt. Sau đó khởi động lại trình duyệt.
- **macOS — Safari, Chrome:** Kết nối micro, mở Cài đặt hệ thống, Âm thanh, Đầu vào, và chọn micro đó. Mac mini và Mac Studio không có sẵn micro.
- **Android — Chrome, Firefox:** Rút tai nghe và ngắt thiết bị Bluetooth để điện thoại dùng micro của máy. Sau đó mở lại trang.
- **iOS — Safari, Chrome:** Ngắt tai nghe, đóng hẳn trình duyệt rồi mở lại trang. Nếu vẫn không thấy micro, hãy khởi động lại điện thoại.

## 532 — Thiết bị âm thanh đang bận hoặc không đọc được

- **Windows — Chrome, Firefox:** Đóng các ứng dụng khác đang dùng micro, như gọi video hoặc ghi âm. Rút thiết bị, cắm lại rồi tải lại trang.
- **macOS — Safari, Chrome:** Nếu có chấm màu cam trên thanh menu, Trung tâm điều khiển sẽ cho biết ứng dụng nào đang dùng micro. Đóng ứng dụng đó và tải lại trang.
- **Android — Chrome, Firefox:** Kết thúc cuộc gọi, đóng ứng dụng ghi âm và trợ lý giọng nói. Sau đó tải lại trang.
- **iOS — Safari, Chrome:** Kết thúc cuộc gọi và đóng các ứng dụng khác đang thu âm. Nếu vẫn lỗi, ngắt thiết bị Bluetooth và tải lại trang.

## 533 — Thiết bị đã lưu hoặc thiết lập âm thanh không còn hợp lệ

- **Windows — Chrome, Firefox:** Kết nối lại thiết bị đã dùng trước đó, hoặc chọn thiết bị khác ở mục Thiết bị đầu vào trong cài đặt cuộc họp.
- **macOS — Safari, Chrome:** Chọn một thiết bị đang kết nối ở mục Thiết bị đầu vào trong cài đặt cuộc họp. Safari có thể hỏi lại quyền truy cập.
- **Android — Chrome, Firefox:** Chọn thiết bị mặc định trong cài đặt cuộc họp, hoặc kết nối lại tai nghe.
- **iOS — Safari, Chrome:** Chọn thiết bị mặc định trong cài đặt cuộc họp, rồi cho phép micro lần nữa nếu được hỏi.

## Trợ giúp từ nhà phát triển trình duyệt

- [Chrome: dùng máy ảnh và micrô](https://support.google.com/chrome/answer/2693767?hl=vi)
- [Firefox: quản lý quyền máy ảnh và micrô](https://support.mozilla.org/vi/kb/how-manage-your-camera-and-microphone-permissions)
- [Safari trên Mac: cài đặt cho trang web](https://support.apple.com/vi-vn/guide/safari/ibrwe2159f50/mac)
- [Safari trên iPhone: quyền truy cập micrô](https://support.apple.com/vi-vn/guide/iphone/iph168c4bbd5/ios)`;

/**
 * The icons must run project, meeting, knowledge, chat, workflow, meeting, as in English. When the
 * user changes the language, useFaqSearch starts again with the first result open. If the address
 * named a microphone topic without a known code, the search text becomes the last question of this
 * list, in Vietnamese, and leaves that one entry. With a known code the search text is the number
 * itself, which is why the numbers are the same in each language. Without a topic the typed search
 * is kept and applied to these texts, where it may find nothing.
 */
export const vi: readonly FaqItem[] = [
  {
    icon: 'project',
    category: 'Project',
    question: 'Làm sao để tạo dự án và mời thành viên?',
    answer:
      'Nhấn Dự án mới ở trang danh sách dự án. Nhập tên, mô tả, danh mục, chọn thành viên rồi tạo dự án. Bạn sẽ là Owner. Sau đó chỉ Owner mới thêm được thành viên và đổi vai trò. Admin cũng có thể đổi thẻ kỹ năng ở mục Thành viên, và đổi ảnh, thời hạn, trạng thái, quyền truy cập ở mục Cài đặt.',
  },
  {
    icon: 'meeting',
    category: 'Cuộc họp',
    question: 'Làm sao để tạo cuộc họp trực tiếp?',
    answer:
      'Mở một dự án, vào mục Meeting và bắt đầu cuộc họp mới. Có bốn bước ngắn: đặt tên cuộc họp và thêm tài liệu; chọn ngôn ngữ nói và bật dịch nếu cần; thêm ngữ cảnh để nhận diện đúng tên riêng và thuật ngữ; chọn nguồn âm thanh và driver. Cuối cùng nhấn Tạo cuộc họp, màn hình ghi âm sẽ mở ra.',
  },
  {
    icon: 'knowledge',
    category: 'Knowledge',
    question: 'Tài liệu tải lên được dùng như thế nào?',
    answer:
      'Tải tệp lên ở mục Tài liệu của dự án. Khi đã đọc xong, tệp trở thành một phần tri thức của dự án: chat của dự án, bản tóm tắt và lịch trình được tạo đều dựa vào đó. Mô tả rõ ràng giúp tìm đúng tài liệu hơn.',
  },
  {
    icon: 'chat',
    category: 'AI chat',
    question: 'AI chat của dự án trả lời được những gì?',
    answer:
      'AI chat chỉ trả lời về dự án bạn đang mở. Câu trả lời dùng cùng ngôn ngữ với câu hỏi và dựa trên tri thức của dự án, như tài liệu, cuộc họp và các đóng góp đã được duyệt.',
  },
  {
    icon: 'workflow',
    category: 'Triển khai',
    question: 'Đóng góp, tóm tắt và lịch trình kết hợp với nhau ra sao?',
    answer:
      'Thành viên gửi ý tưởng dưới dạng đóng góp; đóng góp được duyệt sẽ vào tri thức của dự án. Bản tóm tắt gom tri thức đó thành một văn bản. Từ cả hai, bạn có thể tạo lịch trình gồm các công việc, rồi điều chỉnh và giao cho từng người.',
  },
  {
    icon: 'meeting',
    category: 'Cuộc họp',
    question: 'Lỗi micro khi tạo cuộc họp có nghĩa là gì?',
    answer: microphoneErrors,
  },
];
