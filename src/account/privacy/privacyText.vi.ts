/*
 * Holds the Vietnamese wording of the policy, built in the same way from the operator's name.
 * `PrivacyText` makes the compiler check that every field is there, but not that the lists are
 * equally long or say the same. A change of content therefore has to be carried over by hand, item
 * by item, to keep the languages in step.
 */
import type { PrivacyText } from './PrivacyText';

/**
 * The name is put into the summary, both paragraphs of `scope` and the paragraph of `children`;
 * these are template strings, and a plain quoted string would show the placeholder literally. The
 * purposes continue the sentence begun by `intro`: each ends in a semicolon and the last in a full
 * stop, so moving or adding an item means adjusting the punctuation. `requestLead` has to break
 * off exactly where the address belongs in the Vietnamese sentence. Keys such as `retention` stay
 * the same in every language, because they select the anchor and the content; only the values are
 * translated.
 */
export const vi = (operator: string): PrivacyText => ({
  back: 'Quay lại Velmio',
  title: 'Chính sách quyền riêng tư',
  summary: `Chính sách này giải thích cách ${operator} thu thập, sử dụng, chia sẻ, bảo vệ và xóa dữ liệu khi bạn dùng Velmio trên web hoặc thiết bị di động.`,
  updated: 'Ngày hiệu lực và cập nhật lần cuối: 22 tháng 8 năm 2026',
  tocTitle: 'Mục lục',
  tocAria: 'Mục lục chính sách quyền riêng tư',
  sections: {
    scope: {
      nav: 'Phạm vi',
      title: '1. Phạm vi áp dụng',
      paragraphs: [
        `Chính sách này áp dụng cho dịch vụ Velmio, gồm ứng dụng Android, iOS và web. ${operator} chịu trách nhiệm về việc xử lý dữ liệu cá nhân được mô tả tại đây.`,
        `Nếu tài khoản do một tổ chức cấp, tổ chức đó quản lý không gian làm việc, thành viên và nội dung của mình theo thỏa thuận với ${operator}. Hãy hỏi tổ chức đó trước về cách họ sử dụng dữ liệu của bạn.`,
      ],
    },
    data: {
      nav: 'Dữ liệu được xử lý',
      title: '2. Dữ liệu được xử lý',
      intro: 'Dữ liệu được xử lý tùy thuộc vào cách bạn dùng Velmio:',
      items: [
        {
          label: 'Dữ liệu tài khoản và liên hệ:',
          text: 'tên, địa chỉ email, ảnh đại diện, tổ chức, vai trò và thông tin đăng nhập.',
        },
        {
          label: 'Dữ liệu âm thanh và cuộc họp:',
          text: 'bản ghi âm do bạn bắt đầu hoặc tải lên, transcript, bản dịch, tên người nói, ghi chú và bản tóm tắt.',
        },
        {
          label: 'Nội dung công việc:',
          text: 'dự án, tài liệu, công việc, lịch trình, đóng góp, bài thuyết trình, bình luận và câu hỏi cho trợ lý.',
        },
        {
          label: 'Dữ liệu kỹ thuật:',
          text: 'địa chỉ IP, loại thiết bị và trình duyệt, phiên bản ứng dụng, ngôn ngữ, mã nhận thông báo, nhật ký lỗi và truy cập.',
        },
        {
          label: 'Dữ liệu trên thiết bị:',
          text: 'phiên đăng nhập, tùy chọn, bộ nhớ đệm và các bản ghi âm ngoại tuyến chưa được tải lên hoặc xóa.',
        },
      ],
    },
    purpose: {
      nav: 'Mục đích sử dụng',
      title: '3. Mục đích sử dụng',
      intro: 'Dữ liệu được dùng để:',
      items: [
        { text: 'tạo và quản lý tài khoản, đăng nhập;' },
        {
          text: 'ghi âm cuộc họp, nhận dạng giọng nói, tạo transcript, bản dịch, bản tóm tắt và phân tích theo yêu cầu của bạn;',
        },
        { text: 'vận hành dự án, tài liệu, thành viên, chia sẻ và tải xuống;' },
        { text: 'đồng bộ giữa các thiết bị và gửi thông báo về dịch vụ;' },
        { text: 'bảo vệ dịch vụ, ngăn chặn lạm dụng, khắc phục sự cố và hỗ trợ;' },
        { text: 'thực hiện nghĩa vụ pháp lý và giữ cho dịch vụ ổn định.' },
      ],
    },
    audio: {
      nav: 'Micro và ghi âm',
      title: '4. Micro và ghi âm',
      paragraphs: [
        'Velmio chỉ dùng micro trong bản ghi âm do bạn bắt đầu. Bản ghi âm ngoại tuyến nằm trên thiết bị cho đến khi được tải lên và xử lý, hoặc khi bạn xóa.',
        'Bạn có thể thu hồi quyền dùng micro bất cứ lúc nào trong cài đặt điện thoại. Khi đó Velmio không thể ghi âm cho đến khi bạn cho phép lại.',
      ],
      calloutLabel: 'Trước khi ghi âm:',
      calloutText:
        'hãy thông báo cho mọi người tham gia và xin sự đồng ý của họ khi pháp luật yêu cầu. Đây là trách nhiệm của người ghi âm.',
    },
    sharing: {
      nav: 'Chia sẻ dữ liệu',
      title: '5. Chia sẻ dữ liệu',
      intro: 'Dữ liệu chỉ được chia sẻ trong các trường hợp sau:',
      items: [
        {
          label: 'Theo yêu cầu của bạn:',
          text: 'với thành viên trong dự án và những người bạn gửi liên kết hoặc tệp.',
        },
        {
          label: 'Với nhà cung cấp dịch vụ:',
          text: 'vận hành hạ tầng, lưu trữ, nhận dạng giọng nói, dịch thuật và AI, trong phạm vi công việc của họ.',
        },
        {
          label: 'Để hỗ trợ và vận hành:',
          text: 'với những người được ủy quyền và có nghĩa vụ bảo mật.',
        },
        {
          label: 'Theo yêu cầu pháp lý:',
          text: 'khi pháp luật hoặc lệnh hợp lệ yêu cầu, hoặc để bảo vệ quyền lợi và sự an toàn của con người.',
        },
      ],
      outro: 'Dữ liệu cá nhân không được bán cho mục đích quảng cáo.',
    },
    security: {
      nav: 'Bảo mật',
      title: '6. Bảo mật dữ liệu',
      paragraphs: [
        'Dữ liệu được bảo vệ bằng truyền tải mã hóa, kiểm soát truy cập và phân quyền. Không hệ thống nào an toàn tuyệt đối, nên chúng tôi không thể bảo đảm hoàn toàn.',
        'Hãy giữ an toàn mật khẩu và thiết bị, không chia sẻ thông tin đăng nhập, và báo ngay cho chúng tôi nếu bạn nghi có người khác dùng tài khoản của mình.',
      ],
    },
    retention: {
      nav: 'Lưu trữ và xóa',
      title: '7. Thời gian lưu trữ và xóa dữ liệu',
      paragraphs: [
        'Dữ liệu được lưu trong thời gian cần thiết cho dịch vụ, cho thỏa thuận với tổ chức của bạn hoặc theo pháp luật. Bạn có thể tự xóa nội dung ở những nơi ứng dụng cho phép.',
        'Bản sao của nội dung đã chia sẻ mà người khác đã tải xuống vẫn còn ở phía họ.',
      ],
      deleteTitle: 'Xóa tài khoản',
      deleteSelfService:
        'Bạn có thể tự xóa tài khoản đang hoạt động ở màn hình thông tin cá nhân bằng cách xác nhận mật khẩu. Nếu tài khoản chưa được kích hoạt, hãy dùng liên kết xóa trong thông báo đăng ký thành công hoặc trong lỗi đăng nhập của tài khoản bị vô hiệu hóa.',
      deleteResult:
        'Sau khi xóa, bạn không thể đăng nhập được nữa và địa chỉ email có thể dùng để đăng ký mới. Những dữ liệu cần thiết theo pháp luật hoặc cho lịch sử chung của thành viên khác sẽ được giữ lại.',
    },
    rights: {
      nav: 'Quyền của bạn',
      title: '8. Quyền và lựa chọn của bạn',
      paragraph:
        'Tùy theo pháp luật áp dụng, bạn có thể yêu cầu truy cập, sửa, nhận bản sao, hạn chế xử lý hoặc xóa dữ liệu. Bạn tự quản lý quyền dùng micro, thông báo và dữ liệu trên thiết bị.',
      requestLead: 'Gửi yêu cầu đến',
      requestTail: '. Chúng tôi có thể cần xác minh danh tính của bạn trước.',
    },
    children: {
      nav: 'Trẻ em',
      title: '9. Trẻ em',
      paragraph: `Velmio dành cho người có đủ điều kiện sử dụng theo pháp luật. Nếu bạn cho rằng trẻ em đã cung cấp dữ liệu mà không có sự đồng ý hợp lệ, hãy liên hệ ${operator}.`,
    },
    changes: {
      nav: 'Thay đổi',
      title: '10. Thay đổi chính sách',
      paragraph:
        'Chính sách này có thể thay đổi. Ngày cập nhật mới nhất nằm ở đầu trang. Những thay đổi quan trọng có thể được thông báo trong ứng dụng hoặc qua kênh phù hợp khác.',
    },
    contact: {
      nav: 'Liên hệ',
      title: '11. Liên hệ',
      intro:
        'Nếu có câu hỏi về quyền riêng tư, yêu cầu về quyền của bạn hoặc yêu cầu xóa tài khoản, hãy liên hệ:',
      emailLabel: 'Email',
      websiteLabel: 'Website',
    },
  },
});
