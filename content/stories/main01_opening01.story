// Straight after the opening fight, which Avrel has lost to a shadow.
place rotten-shelves
light night
enter アヴレル -1 worry
アヴレル「まだ……まだ、やれる。／今夜こそ、最後の幕まで……」
music story_bgm/lullaby
pose アヴレル still
light dark
（糸が、ゆるむ。／幕が下りてくる。そっと、音をたてないように。）
声「――つづきは、またあした。」
title 紙灯りの迷宮
place backstage
light dim
enter アヴレル -2 still
prop story/blanket
（旅まわりの紙芝居小屋、紙灯り座。／ここには、だれも終わりを見たことのない芝居がある。）
（舞台は迷宮。毎晩ひとりでに切りなおされて、／同じ道は二度とない。）
prop off
light full
music home_bgm/bgm_home_001
hop アヴレル
mark アヴレル ！
アヴレル start「はっ！　……舞台裏だ。／あーあ、また途中で幕かあ。」
アヴレル think「で、また毛布。負けるといつも、かかってるんだよね。／だれがかけてくれるんだろ。」
enter ふくろう 2
ふくろう「ホウ。お目覚めのところ、お知らせ。／本日より、糸の持ち手が替わります。」
アヴレル start「えっ。じゃあ、さっきから上にいるのって……」
move アヴレル -0.5
close アヴレル
アヴレル wave「新しい座長！　あたし、アヴレル。／特技は、前に出ること！」
アヴレル idle「あたしたち人形はね、灯がともってる夜のあいだだけ動けるの。／朝になる前に、トランクに帰る決まり。」
アヴレル think「だから毎晩、時間切れか、さっきみたいに幕。／自分の芝居なのに、結末を知らないんだよ。」
アヴレル point「ねえ座長。いっしょに見に行こうよ。／だれも見たことのない、最後の幕！」
wide
ふくろう up「ホウ。その前に、稽古をおすすめします。／ただいまの負けっぷりから見て。」
アヴレル cheer「あはは、言うなあ！　よーし、稽古だ！／糸、しっかり持っててね！」
